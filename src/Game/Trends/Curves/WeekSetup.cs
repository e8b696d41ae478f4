namespace Clipcaster.Game.Trends;

/// <summary>The curves from which a trend draws in some weeks.</summary>
public sealed class WeekSetup
{
    /// <summary>The name by which saves remember the set-up.</summary>
    [Authored]
    public string WeekSetupId = "";

    /// <summary>When the set-up may be chosen. Checked on the first day of the week.</summary>
    [Authored]
    public TimeFrame timeFrame = new();

    [Authored]
    public List<CurveSetup> curves = [];
}
