namespace Clipcaster.Game.Core;

/// <summary>Shared waits for frame tasks, so that a task makes none of its own.</summary>
public static class Yielder
{
    sealed class Cache
    {
        public readonly Dictionary<float, Wait> Intervals = new(10);
        public readonly Dictionary<float, Wait> RealIntervals = new(10);
    }

    public static Wait EndOfFrame => Wait.EndOfFrame;

    /// <summary>Game time, which pauses and slow motion stretch.</summary>
    public static Wait Seconds(float seconds)
    {
        var intervals = GameHost.Current.Get<Cache>().Intervals;
        if (!intervals.TryGetValue(seconds, out var wait))
            intervals[seconds] = wait = Wait.Seconds(seconds);
        return wait;
    }

    public static Wait RealSeconds(float realSeconds)
    {
        var intervals = GameHost.Current.Get<Cache>().RealIntervals;
        if (!intervals.TryGetValue(realSeconds, out var wait))
            intervals[realSeconds] = wait = Wait.RealSeconds(realSeconds);
        return wait;
    }
}
