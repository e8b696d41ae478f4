using Clipcaster.Game.Core.Events;
using Clipcaster.Game.Items.Tables;

namespace Clipcaster.Game.Items.Events;

public sealed class ItemEvent : GameEvent<ItemEventData>;

public sealed class ItemEventData : GameEventData
{
    /// <summary>The item's row in the catalogue.</summary>
    public ItemData? item;

    public ItemEventData() { }

    public ItemEventData(ItemData? item)
    {
        this.item = item;
    }
}
