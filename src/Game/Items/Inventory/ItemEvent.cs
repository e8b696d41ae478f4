namespace Clipcaster.Game.Items;

public sealed class ItemEvent : GameEvent<ItemEventData>;

public sealed class ItemEventData : GameEventData
{
    /// <summary>The item's row in the catalogue.</summary>
    public ItemData? item;

    public ItemEventData() { }

    public ItemEventData(ItemData? item) => this.item = item;
}
