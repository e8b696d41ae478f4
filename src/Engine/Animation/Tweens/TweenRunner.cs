/*
 * Keeps the list of playing tweens and moves each on by the game's or the real time that passed in
 * the frame. Add lists a tween, Advance drops it once it has nothing left to do, and Guard keeps a
 * failing callback from stopping the tween that called it.
 */
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Animation;

/// <summary>Plays the tweens of a game, after the updates of each frame.</summary>
public sealed class TweenRunner : IHostService
{
    readonly List<Tween> tweens = [];
    GameHost host = null!;

    public int Count => tweens.Count;

    void IHostService.Attach(GameHost game)
    {
        host = game;
        host.On(FramePhase.Update, Advance);
    }

    internal void Add(Tween tween)
    {
        // Begins with the next frame: the present one shows the start value.
        tween.Since = host.Clock.Frame;
        // A restarted tween may still be listed, and then only needs its new frame number.
        if (tween.IsListed)
            return;
        tween.IsListed = true;
        tweens.Add(tween);
    }

    internal void KillAll(IDestroyable target, bool complete)
    {
        // Goes by index because completing a tween runs callbacks, which may add to the list.
        for (int i = 0; i < tweens.Count; i++)
            if (tweens[i].Target == target && !tweens[i].IsInSequence && tweens[i].IsActive)
                tweens[i].Kill(complete);
    }

    internal void Guard(Tween tween, Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, tween.Target);
        }
    }

    void Advance()
    {
        // Tweens added by callbacks during the loop wait for the next frame.
        int count = tweens.Count;
        bool over = false;
        for (int i = 0; i < count; i++)
        {
            var tween = tweens[i];
            if (tween.Since == host.Clock.Frame)
                continue;
            try
            {
                tween.IsListed = tween.Advance(tween.IsRealTime ? host.Clock.RealDelta : host.Clock.Delta);
            }
            catch (Exception exception)
            {
                // A getter or setter that throws ends its own tween, and the others play on.
                Log.Exception(exception, tween.Target);
                tween.Kill();
                tween.IsListed = false;
            }
            over |= !tween.IsListed;
        }
        if (over)
            tweens.RemoveAll(static tween => !tween.IsListed);
    }
}
