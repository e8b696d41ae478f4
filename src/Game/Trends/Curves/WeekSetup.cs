namespace Clipcaster.Game.Trends;

/// <summary>The curves from which a trend draws in some weeks.</summary>
public sealed class WeekSetup
{
    /// <summary>Saves remember it by this name.</summary>
    [Authored]
    public string WeekSetupId = "";

    /// <summary>Asked on the first day of the week.</summary>
    [Authored]
    public TimeFrame timeFrame = new();

    [Authored]
    public List<CurveSetup> curves = [];
}
