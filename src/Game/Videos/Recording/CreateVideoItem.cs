using Clipcaster.Game.Characters;
using Clipcaster.Game.Items;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>Shows what a video is about at the place where the player films it.</summary>
public sealed class CreateVideoItem
{
    PositionAnchor? positionAnchor;

    public void OnCreateVideoItem(List<Inventory> rows)
    {
        positionAnchor = PlayerManager.get.CharacterBase.OrNull()?.currentPositionAnchor.OrNull();
        if (positionAnchor == null)
            return;
        foreach (var row in rows)
        {
            positionAnchor.ShowEquippedItem(row);
            // A game brings its console to the front.
            foreach (var required in row.LoadItem()?.Get<ItemRequeriments>()?.requiredItems ?? [])
                if (Inventory.LoadItemPrefab(required) is { } item)
                    positionAnchor.ChangeFirstItem(item);
        }
    }

    public void OnDestroyVideoItem() => positionAnchor.OrNull()?.DestroyEquipedItems();
}
