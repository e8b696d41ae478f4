namespace Clipcaster.Game.Core;

/// <summary>Keeps the picture moving during long work.</summary>
public static class FrameBudget
{
    const double Seconds = 1.0 / 23;

    /// <summary>Does something for each item, and hands the frame back whenever that has used it up.</summary>
    public static IEnumerator<Wait?> Spread<T>(IEnumerable<T> items, Action<T> work)
    {
        var watch = GameHost.Current.Clock.Stopwatch;
        double start = watch();
        foreach (var item in items)
        {
            work(item);
            if (watch() - start <= Seconds)
                continue;
            yield return Wait.EndOfFrame;
            start = watch();
        }
    }
}
