namespace Clipcaster.Game.Items;

/// <summary>A part of an item that counts for something else, such as a dish or a game that needs it.</summary>
public abstract class KeyItem : Component
{
    /// <summary>What one unit is worth to the thing that needs it; for a dish, the energy.</summary>
    [Authored]
    public int value { get; private set; }

    public Item Item => field ??= Get<Item>()!;
}
