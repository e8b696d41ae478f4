namespace Clipcaster.Game.Items;

/// <summary>A size of the player's bag.</summary>
public sealed class BagLevel
{
    /// <summary>What it costs to reach this level.</summary>
    [Authored]
    public int costMoney;

    [Authored]
    public int numSlots;
}
