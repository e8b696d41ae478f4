using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Tasks;

/// <summary>
/// What a frame task yields to say when it goes on; null means the next frame. A wait holds no state of its own,
/// so many tasks may share one.
/// </summary>
public abstract class Wait
{
    /// <summary>Goes on after this frame's picture is drawn.</summary>
    public static Wait EndOfFrame { get; } = new PhaseWait(FramePhase.EndOfFrame);

    /// <summary>Goes on with the next fixed step.</summary>
    public static Wait FixedStep { get; } = new PhaseWait(FramePhase.Fixed);

    /// <summary>The phase in which a task that waits for this is looked at.</summary>
    internal virtual FramePhase Phase => FramePhase.Tasks;

    /// <summary>A task that yields it goes on without losing a frame.</summary>
    internal virtual bool IsOverAlready => false;

    public static Wait Seconds(float seconds) => new TimeWait(seconds, real: false);

    public static Wait RealSeconds(float seconds) => new TimeWait(seconds, real: true);

    public static Wait Until(Func<bool> condition) => new ConditionWait(condition);

    /// <summary>Begins an operation now, and goes on when it has called back or thrown: without losing a frame if it does so at once.</summary>
    public static Wait Callback(Action<Action> operation)
    {
        var wait = new CallbackWait();
        try
        {
            operation(wait.Expect());
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            return FrameTask.Finished();
        }
        return wait;
    }

    /// <summary>The moment this wait is due for a task that begins it now; polled waits ignore it.</summary>
    protected internal virtual double DueFrom(GameClock clock) => 0;

    protected internal abstract bool IsOver(GameClock clock, double due);

    sealed class PhaseWait(FramePhase phase) : Wait
    {
        internal override FramePhase Phase => phase;

        protected internal override bool IsOver(GameClock clock, double due) => true;
    }

    sealed class TimeWait(float seconds, bool real) : Wait
    {
        protected internal override double DueFrom(GameClock clock) => (real ? clock.RealTime : clock.Time) + seconds;

        protected internal override bool IsOver(GameClock clock, double due) => (real ? clock.RealTime : clock.Time) >= due - 1e-6;
    }

    sealed class ConditionWait(Func<bool> condition) : Wait
    {
        protected internal override bool IsOver(GameClock clock, double due) => condition();
    }
}
