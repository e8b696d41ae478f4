/*
 * Plays a list of steps, each a tween or a call, on one shared timeline. The building methods
 * place steps and lengthen Duration; from then on the sequence is played like any other tween.
 * Place compares the new position with the one shown last and walks the steps forwards or
 * backwards, seeking each inner tween to its own local time.
 */
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Animation;

/// <summary>Tweens, pauses and calls one after the other or side by side, played as one.</summary>
public sealed class TweenSequence : Tween
{
    /// <summary>
    /// Ordered by start, which lets Place stop at the first step that lies ahead.
    /// </summary>
    readonly List<Step> steps = [];
    float lastStart;
    float shown = -1;

    /// <summary>
    /// Holds either a tween or a call. IsPassed keeps a step from being finished or called again
    /// until the way back clears it.
    /// </summary>
    sealed class Step(float start, Tween? tween, Action? call)
    {
        public float Start => start;
        public Tween? Tween => tween;
        public Action? Call => call;
        public bool IsPassed { get; set; }
    }

    /// <summary>
    /// Starts without length and grows with its steps.
    /// </summary>
    internal TweenSequence(IDestroyable? target)
        : base(target, 0) { }

    /// <summary>Plays this after everything so far.</summary>
    public TweenSequence Then(Tween tween) => Insert(Duration, tween);

    /// <summary>Plays this beside the one added last.</summary>
    public TweenSequence With(Tween tween) => Insert(lastStart, tween);

    public TweenSequence Hold(float seconds)
    {
        // With after a pause starts together with it: after a tween of 1 second and a Hold, that
        // is second 1.
        lastStart = Duration;
        Duration += Math.Max(0, seconds);
        return this;
    }

    /// <summary>Calls this when the sequence comes here on its way forward.</summary>
    public TweenSequence Call(Action action)
    {
        Add(new Step(lastStart = Duration, null, action));
        return this;
    }

    /// <summary>Plays this from a given second on.</summary>
    public TweenSequence Insert(float at, Tween tween)
    {
        if (float.IsInfinity(tween.TotalDuration))
            throw new ArgumentException("An endless tween cannot be part of a sequence.");
        // A tween without duration has already set its end value when made, so it is put back to
        // its start until its turn comes.
        if (tween.IsComplete)
            tween.Rewind();
        // Makes the runner let go of the tween, which only the sequence moves from here on.
        tween.IsInSequence = true;
        Add(new Step(lastStart = at, tween, null));
        // The length is taken now, with delay and cycles, so set these before adding the tween.
        Duration = Math.Max(Duration, at + tween.TotalDuration);
        return this;
    }

    protected override void Begin() => shown = -1;

    protected override void Place(float position)
    {
        // Backwards goes from the latest step to the earliest, so where several change one value,
        // the earliest has the last word.
        if (position >= shown)
            for (int i = 0; i < steps.Count && steps[i].Start <= position + 1e-5f; i++)
                Forward(steps[i], position);
        else
            for (int i = steps.Count - 1; i >= 0; i--)
                Back(steps[i], position);
        shown = position;
    }

    void Forward(Step step, float position)
    {
        if (step.IsPassed)
            return;
        if (step.Tween is not { } tween)
        {
            step.IsPassed = true;
            Runner.Guard(this, step.Call!);
            return;
        }
        if (!tween.IsActive || tween.Target is { IsDestroyed: true })
            return;
        float local = position - step.Start;
        // With a start of 1 and a length of 0.5, position 1.7 gives 0.7: the tween is shown at 0.5
        // and finished, even if a long frame skipped all of it.
        step.IsPassed = local >= tween.TotalDuration - 1e-5f;
        tween.Seek(Math.Min(local, tween.TotalDuration));
        if (step.IsPassed)
            tween.Finish();
    }

    void Back(Step step, float position)
    {
        // Not reached yet, so there is nothing to take back.
        if (step.Start > shown)
            return;
        if (step.Tween is not { } tween)
        {
            // A call is not made on the way back, only readied for the next way forward.
            step.IsPassed &= step.Start < position;
            return;
        }
        float local = position - step.Start;
        // Still past this tween's end, so it keeps its end value.
        if (local >= tween.TotalDuration || tween.IsKilled || tween.Target is { IsDestroyed: true })
            return;
        step.IsPassed = false;
        if (tween.IsComplete)
            tween.Reopen();
        // Before the step's start this is negative, and Seek shows the start value.
        tween.Seek(local);
    }

    void Add(Step step)
    {
        // Steps of equal start keep the order in which they were added.
        int index = steps.Count;
        while (index > 0 && steps[index - 1].Start > step.Start)
            index--;
        steps.Insert(index, step);
    }
}
