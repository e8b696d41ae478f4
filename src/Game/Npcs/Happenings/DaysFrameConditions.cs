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

    public override List<int> CreateDaysFrame(int day)
    {
        var starts = new List<int>();
        for (int share = 1, earliest = day; share <= timesPerDayFrame; share++)
        {
            int end = day + share * (daysFrame / timesPerDayFrame);
            starts.Add(earliest < end ? GameHost.Current.Random.Range(earliest, end) : earliest);
            earliest = starts[^1] + Period;
        }
        return starts;
    }
}
