namespace Clipcaster.Game.House;

/// <summary>What a level of the house offers, and what leaving it for the next one costs.</summary>
public sealed class HouseRequeriments
{
    [Authored]
    public LocaleKey name = null!;

    [Authored]
    public HouseLevel level;

    [Authored]
    public int money;

    [Authored]
    public int numWorkbenches;

    [Authored]
    public LocaleKey description = null!;
}
