using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>Holds for some days from when it is first asked, and again after a pause. The save remembers it by the name of what it guards.</summary>
public class CustomConditionDaysFrame : CustomCondition
{
    [Authored]
    public int daysDuration;

    [Authored]
    public int minDaysToHappenAgain;

    /// <summary>The least days from one beginning to the next.</summary>
    public int Period => daysDuration + minDaysToHappenAgain;

    public override bool IsValid(object[] context) =>
        context.Select(thing => (thing as SceneObject)?.Name ?? (thing as HappnConfig)?.Name).FirstOrDefault(name => name != null) is not { } guarded
        || DataManager.get.db.DaysFrameHappns.IsValid(this, guarded, context.OfType<GameDateTime>().LastOrDefault() ?? TimeManager.get.Time);

    /// <summary>The first day on which new days are drawn after these.</summary>
    public virtual int DrawsAgainOn(List<int> starts) => starts[^1] + Period;

    /// <summary>The next days on which it begins.</summary>
    public virtual List<int> CreateDaysFrame(int day) => [day];
}

/// <summary>The same a few times within a longer stretch, each time on a day drawn from its own share of it.</summary>
public sealed class CustomConditionRandDaysFrame : CustomConditionDaysFrame
{
    [Authored]
    public int daysFrame;

    [Authored]
    public int timesPerDayFrame;

    /// <summary>Whether each season is such a stretch, whatever is left of it, so that none has more of them than another.</summary>
    [Authored]
    public bool eachSeason;

    public override int DrawsAgainOn(List<int> starts) => eachSeason ? Math.Max(SeasonAfter(starts[0]), base.DrawsAgainOn(starts)) : base.DrawsAgainOn(starts);

    public override List<int> CreateDaysFrame(int day)
    {
        // The pause after the last one belongs to its season.
        int length = eachSeason ? SeasonAfter(day) - day - minDaysToHappenAgain : daysFrame;
        var starts = new List<int>();
        for (int share = 1, earliest = day; share <= timesPerDayFrame; share++)
        {
            int end = day + share * (length / timesPerDayFrame);
            starts.Add(earliest < end ? GameHost.Current.Random.Range(earliest, end) : earliest);
            earliest = starts[^1] + Period;
        }
        return starts;
    }

    static int SeasonAfter(int day)
    {
        var clock = TimeManager.get;
        int season = clock.DaysPerWeek * clock.WeeksPerSeason;
        return (day / season + 1) * season;
    }
}
