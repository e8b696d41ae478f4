namespace Clipcaster.Engine.Animation;

/// <summary>What can be said about a tween right after making it.</summary>
public static class TweenOptions
{
    public static ValueTween<T> Eased<T>(this ValueTween<T> tween, Ease ease)
    {
        tween.Ease = ease;
        return tween;
    }

    public static T Delayed<T>(this T tween, float seconds)
        where T : Tween
    {
        tween.SetDelay(seconds);
        return tween;
    }

    /// <summary>Plays so many cycles, or without end for -1; a yoyo plays every second one backwards.</summary>
    public static T Repeated<T>(this T tween, int cycles, bool yoyo = false)
        where T : Tween
    {
        tween.SetCycles(cycles, yoyo);
        return tween;
    }

    /// <summary>Goes on while game time stands still.</summary>
    public static T InRealTime<T>(this T tween, bool real = true)
        where T : Tween
    {
        tween.IsRealTime = real;
        return tween;
    }

    /// <summary>Calls this after every change of the value.</summary>
    public static T EachStep<T>(this T tween, Action action)
        where T : Tween
    {
        tween.AddStep(action);
        return tween;
    }

    /// <summary>Calls this when the tween comes to its end, not when it is killed.</summary>
    public static T WhenDone<T>(this T tween, Action action)
        where T : Tween
    {
        tween.AddDone(action);
        return tween;
    }

    internal static T Start<T>(this T tween)
        where T : Tween
    {
        if (tween.Duration <= 0 && tween is not TweenSequence)
        {
            tween.Seek(0);
            tween.Finish();
        }
        else
            tween.Runner.Add(tween);
        return tween;
    }
}
