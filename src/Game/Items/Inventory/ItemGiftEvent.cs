/*
 * Pairs an item with the character concerned, so that one type of event serves both the gift and
 * the delivery channel.
 */
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Items;

public sealed class ItemGiftEvent : GameEvent<ItemGiftEventData>;

public sealed class ItemGiftEventData : GameEventData
{
    public Item? item;

    /// <summary>Who got it.</summary>
    public ClipcasterID character;

    public ItemGiftEventData() { }

    public ItemGiftEventData(Item? item, ClipcasterID character)
    {
        this.item = item;
        this.character = character;
    }
}
