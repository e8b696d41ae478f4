namespace Clipcaster.Game.Core;

/// <summary>Tasks that call something later; the caller runs them on a host of its choice.</summary>
public static class Utils
{
    /// <summary>Calls back after so many game seconds, or at the end of this frame.</summary>
    public static IEnumerator<Wait?> DelayedFunction(Action callback, float delay)
    {
        yield return delay > 0 ? Yielder.Seconds(delay) : Yielder.EndOfFrame;
        callback();
    }

    /// <summary>Calls back when the player roams freely, still or again so after the delay.</summary>
    public static IEnumerator<Wait?> DelayedFunctionWaitForIdle(Action callback, float delay)
    {
        while (IsBusy())
            yield return null;
        if (delay > 0)
            yield return Yielder.Seconds(delay);
        while (IsBusy())
            yield return null;
        callback();
    }

    static bool IsBusy() => !GameStateManager.get.IsInIdleState || GameStateManager.get.IsInHeartScene;
}
