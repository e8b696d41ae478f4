using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.House;

/// <summary>Whoever lives with the player: the furniture that they brought, and where they can rest.</summary>
sealed class Housemate
{
    /// <summary>Null while the player lives alone.</summary>
    public ClipcasterRow? Person { get; set; }

    public bool IsMarried => Person is { relation_level: SocialRelationLevel.Married };

    /// <summary>Their furniture in the home. It has no inventory rows, and the player can't move it.</summary>
    public HashSet<Item> Pieces { get; } = [];

    /// <summary>Where they can rest, on their own furniture and on the player's.</summary>
    public List<PositionAnchorHome> RestingPlaces { get; } = [];

    /// <summary>What they bring along.</summary>
    public IEnumerable<Inventory> Belongings =>
        Person != null && DataManager.get.house.GetCompanionFurnitures(Person.id) is { } brought
            ? (IsMarried ? brought.furnituresMarried : brought.furnituresMate).Concat(brought.furnitures).Select(piece => piece.CreateInventory())
            : [];

    /// <summary>Lets them rest on this piece. In the player's bed sleeps only who is married to them.</summary>
    public void CreatePositionAnchorHome(Item item)
    {
        bool isPlayersBed = item.IsBed && !Pieces.Contains(item);
        if (Person == null || item.itemType is not (InventoryItemType.Furniture or InventoryItemType.Workbench) || (isPlayersBed && !IsMarried))
            return;
        var place = item.Object.GetInChildren<PositionAnchor>();
        if (isPlayersBed)
            place = item.Object.Find("SpawnAnchorBedMarried")?.Get<PositionAnchor>() ?? place;
        else if (item.IsBed && item.AnchorCosmetic?.Find("single") is { } single && single.GetInChildren<Interactive>() is { } forPlayer)
        {
            forPlayer.Enabled = false;
            place = single.GetInChildren<PositionAnchor>() ?? place;
        }
        if (place != null)
            RestingPlaces.Add(new(item.config.id, place, item.furnitureType));
    }

    public void ForgetPlaceOn(Item item) => RestingPlaces.RemoveAll(place => place.idInv == item.config.id);
}
