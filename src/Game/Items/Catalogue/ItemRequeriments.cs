namespace Clipcaster.Game.Items;

/// <summary>What the player must own before this item is of any use.</summary>
public sealed class ItemRequeriments : Component
{
    [Authored]
    public List<ItemID> requiredItems { get; private set; } = [];
}
