using Clipcaster.Game.Characters;
using Clipcaster.Game.House;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Items;

/// <summary>Lets the player take a piece of the home into the bag. The house editor puts one over each such piece.</summary>
public sealed class PickHomeItem : Component
{
    HouseLayer layer;
    Func<Item, HouseLayer, bool> onTryPickItem = null!;

    public Item? Item
    {
        get => field.OrNull();
        private set;
    }

    /// <param name="tryPick">Moves the piece's row into the bag and takes the piece away, if it can.</param>
    public void Setup(Item item, HouseLayer itemLayer, Func<Item, HouseLayer, bool> tryPick)
    {
        (Item, onTryPickItem) = (item, tryPick);
        UpdatePos(item, itemLayer);
    }

    public void UpdatePos(Item item, HouseLayer itemLayer)
    {
        layer = itemLayer;
        Object.Position = (item.AnchorCosmetic ?? item.Object).Position;
    }

    public void Pick()
    {
        if (Item is not { } piece)
            return;
        // An equal piece may stand in another room, so the row says which one leaves.
        var row = piece.config;
        if (!onTryPickItem(piece, layer))
        {
            NotificationManager.get.AddError("_error_inventory_full");
            return;
        }
        if (Inventory.LoadItemPrefab(row.id_item) is { } loaded)
            PlayerManager.get.CharacterBase!.PickUp(loaded, Object, layer is HouseLayer.Top or HouseLayer.Walls ? EItemPlace.Table : EItemPlace.Floor);
    }
}
