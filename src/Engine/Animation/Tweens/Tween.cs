using System.Numerics;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;
using Clipcaster.Engine.Tasks;
using SkiaSharp;

namespace Clipcaster.Engine.Animation;

/// <summary>
/// A change that plays by itself: <c>Tween.Value(this, () => glow, v => glow = v, 1, 0.3f).Eased(Ease.OutBack)</c>.
/// It ends when its target is destroyed. A task may yield it to wait for its end. One that lasts no time is over,
/// with its end value set, when the call that made it returns.
/// </summary>
public abstract class Tween : Wait
{
    float time;
    float delay;
    int cycle;
    bool begun;
    Action? onStep;
    Action? onDone;

    protected Tween(IDestroyable? target, float duration)
    {
        Target = target;
        Duration = Math.Max(0, duration);
        Runner = GameHost.Current.Get<TweenRunner>();
    }

    public IDestroyable? Target { get; }

    /// <summary>Seconds of one cycle.</summary>
    public float Duration { get; protected set; }

    /// <summary>Seconds from the start to the last cycle's end; infinite for an endless one.</summary>
    public float TotalDuration => Cycles < 0 ? float.PositiveInfinity : delay + Duration * Cycles;

    /// <summary>-1 for endless.</summary>
    public int Cycles { get; private set; } = 1;
    public bool IsYoyo { get; private set; }
    public bool IsRealTime { get; internal set; }
    public bool IsPaused { get; private set; }
    public bool IsComplete { get; private set; }
    public bool IsKilled { get; private set; }
    public bool IsPlaying => !IsPaused && !IsComplete && !IsKilled;

    /// <summary>Still has something to do, now or after a pause.</summary>
    public bool IsActive => !IsComplete && !IsKilled;

    internal TweenRunner Runner { get; }
    internal bool IsListed { get; set; }
    internal bool IsInSequence { get; set; }
    internal long Since { get; set; }

    public static ValueTween<float> Value(IDestroyable? target, Func<float> get, Action<float> set, float to, float seconds) =>
        new ValueTween<float>(target, get, set, to, seconds, float.Lerp).Start();

    public static ValueTween<int> Value(IDestroyable? target, Func<int> get, Action<int> set, int to, float seconds) =>
        new ValueTween<int>(target, get, set, to, seconds, static (a, b, t) => (int)Math.Round(a + ((double)b - a) * t)).Start();

    public static ValueTween<Vector3> Value(IDestroyable? target, Func<Vector3> get, Action<Vector3> set, Vector3 to, float seconds) =>
        new ValueTween<Vector3>(target, get, set, to, seconds, Vector3.Lerp).Start();

    public static ValueTween<Quaternion> Value(IDestroyable? target, Func<Quaternion> get, Action<Quaternion> set, Quaternion to, float seconds) =>
        new ValueTween<Quaternion>(target, get, set, to, seconds, Quaternion.Slerp).Start();

    public static ValueTween<SKColor> Value(IDestroyable? target, Func<SKColor> get, Action<SKColor> set, SKColor to, float seconds) =>
        new ValueTween<SKColor>(target, get, set, to, seconds, ColourMath.Mix).Start();

    public static TweenSequence Sequence(IDestroyable? target = null) => new TweenSequence(target).Start();

    /// <summary>Ends every running tween of this target where it stands, or at its end.</summary>
    public static void KillAll(IDestroyable target, bool complete = false) => GameHost.Current.Get<TweenRunner>().KillAll(target, complete);

    /// <summary>Ends for good, leaving the value where it is, or at its end with the completion told.</summary>
    public void Kill(bool complete = false)
    {
        if (complete)
            Complete();
        IsKilled = true;
    }

    /// <summary>Jumps to the end; an endless one to the end of its cycle.</summary>
    public void Complete()
    {
        if (!IsActive)
            return;
        Seek(Cycles < 0 ? delay + Duration * (cycle + 1) : TotalDuration);
        Finish();
    }

    public void Pause() => IsPaused = true;

    public void Play() => IsPaused = false;

    /// <summary>Back to the start value, and on from there, even after its end.</summary>
    public void Restart()
    {
        Rewind();
        IsPaused = false;
        IsKilled = false;
        Runner.Add(this);
    }

    /// <summary>Back to the start value.</summary>
    public void Rewind()
    {
        if (begun)
            PlaceStart();
        Reset();
    }

    internal void SetDelay(float seconds)
    {
        if (IsComplete)
            Restart();
        delay = Math.Max(0, seconds);
    }

    internal void SetCycles(int count, bool yoyo) => (Cycles, IsYoyo) = (count < 0 ? -1 : Math.Max(1, count), yoyo);

    internal void AddStep(Action action)
    {
        onStep += action;
        if (IsComplete)
            Runner.Guard(this, action);
    }

    internal void AddDone(Action action)
    {
        onDone += action;
        if (IsComplete)
            Runner.Guard(this, action);
    }

    /// <summary>Plays on by this much; false once nothing is left to do.</summary>
    internal bool Advance(float seconds)
    {
        if (!IsActive || IsInSequence)
            return false;
        if (Target is { IsDestroyed: true })
        {
            IsKilled = true;
            return false;
        }
        if (IsPaused)
            return true;
        time += seconds;
        Seek(time);
        if (IsActive && time >= TotalDuration - 1e-5f)
            Finish();
        return IsActive;
    }

    /// <summary>Shows the state at this time since the start, passing everything in between.</summary>
    internal void Seek(float to)
    {
        if (to < delay)
        {
            if (begun)
                PlaceStart();
            return;
        }
        if (!begun)
        {
            begun = true;
            Begin();
        }
        float local = to - delay;
        int last = Cycles < 0 ? int.MaxValue : Cycles - 1;
        int target = Duration <= 0 ? 0 : (int)Math.Min(last, local / Duration + 1e-5f);
        for (; cycle < target; cycle++)
        {
            Place(IsBackward(cycle) ? 0 : Duration);
            if (!IsYoyo)
                Place(0);
        }
        for (; cycle > target; cycle--)
        {
            Place(IsBackward(cycle) ? Duration : 0);
            if (!IsYoyo)
                Place(Duration);
        }
        float position = Math.Clamp(local - cycle * Duration, 0, Duration);
        Place(IsBackward(cycle) ? Duration - position : position);
        if (onStep != null)
            Runner.Guard(this, onStep);
    }

    internal void Finish()
    {
        IsComplete = true;
        if (onDone != null)
            Runner.Guard(this, onDone);
    }

    /// <summary>Makes a finished tween playable again, for a sequence that runs backwards over it.</summary>
    internal void Reopen() => IsComplete = false;

    /// <summary>Ready to play again from the start, without touching the value.</summary>
    internal void Reset() => (time, cycle, IsComplete) = (0, 0, false);

    /// <summary>Once, when the change begins: the moment to look at the start value.</summary>
    protected abstract void Begin();

    /// <summary>Shows the state at this second of a cycle.</summary>
    protected abstract void Place(float position);

    /// <summary>Shows the state before the change, which a tween without duration has no second for.</summary>
    protected virtual void PlaceStart() => Place(0);

    protected internal override bool IsOver(GameClock clock, double due) => !IsActive;

    bool IsBackward(int index) => IsYoyo && (index & 1) == 1;
}
