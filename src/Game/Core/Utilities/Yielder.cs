namespace Clipcaster.Game.Core;

/// <summary>Shared waits for frame tasks, so that a task makes none of its own. Callers pass their class name as key.</summary>
public static class Yielder
{
    sealed class Cache
    {
        public readonly Dictionary<(object? Key, float Seconds), Wait> Intervals = new(10);
        public readonly Dictionary<(object? Key, float Seconds), Wait> RealIntervals = new(10);
    }

    public static Wait EndOfFrame => Wait.EndOfFrame;

    /// <summary>Game time, which pauses and slow motion stretch.</summary>
    public static Wait Seconds(float seconds, object? key = null)
    {
        var intervals = GameHost.Current.Get<Cache>().Intervals;
        if (!intervals.TryGetValue((key, seconds), out var wait))
            intervals[(key, seconds)] = wait = Wait.Seconds(seconds);
        return wait;
    }

    public static Wait RealSeconds(float realSeconds, object? key = null)
    {
        var intervals = GameHost.Current.Get<Cache>().RealIntervals;
        if (!intervals.TryGetValue((key, realSeconds), out var wait))
            intervals[(key, realSeconds)] = wait = Wait.RealSeconds(realSeconds);
        return wait;
    }
}
