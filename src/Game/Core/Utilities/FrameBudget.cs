namespace Clipcaster.Game.Core;

/// <summary>Keeps the picture moving during long work.</summary>
public static class FrameBudget
{
    /// <summary>Seconds of a frame for work at night, when next to nothing moves.</summary>
    const double Unseen = 1.0 / 23;

    /// <summary>Seconds of a frame for filling a screen that the player already uses.</summary>
    public const double OnScreen = 1.0 / 200;

    /// <summary>Does something for each item, and hands the frame back whenever it is used up, by this work or by any other.</summary>
    public static IEnumerator<Wait?> Spread<T>(IEnumerable<T> items, Action<T> work, double seconds = Unseen)
    {
        bool isFirst = true;
        foreach (var item in items)
        {
            if (GameHost.Current.Clock.WorkedInFrame > seconds)
            {
                yield return null;
                // The first item takes longest to make, and to draw. Made at the end of this frame, it is drawn in the next.
                if (isFirst)
                    yield return Wait.EndOfFrame;
            }
            work(item);
            isFirst = false;
        }
    }
}
