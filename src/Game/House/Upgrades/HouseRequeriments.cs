namespace Clipcaster.Game.House;

/// <summary>What a level of the house offers, and what leaving it for the next one costs.</summary>
public sealed class HouseRequeriments
{
    [Authored]
    public LocaleKey? name;

    [Authored]
    public HouseLevel level;

    [Authored]
    public int money;

    [Authored]
    public int numWorkbenches;

    /// <summary>Name of the icon on the map.</summary>
    [Authored]
    public string mapIcon = "";

    [Authored]
    public LocaleKey? description;
}
