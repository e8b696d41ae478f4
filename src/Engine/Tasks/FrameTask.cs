using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Tasks;

/// <summary>A running task. It is a wait itself: another task that yields it goes on when it is finished.</summary>
public sealed class FrameTask : Wait
{
    internal FrameTask(IEnumerator<Wait?> steps, Component? host)
    {
        Steps = steps;
        Host = host;
    }

    public bool IsFinished { get; private set; }

    internal IEnumerator<Wait?> Steps { get; private set; }
    internal Component? Host { get; private set; }
    internal Wait? Waiting { get; set; }
    internal double Due { get; set; }
    internal long Since { get; set; }
    internal bool IsRunning { get; set; }
    internal bool IsListed { get; set; }
    internal override bool IsOverAlready => IsFinished;

    /// <summary>A task that is over, so that whoever waits for it goes on at once.</summary>
    internal static FrameTask Finished() => new(Enumerable.Empty<Wait?>().GetEnumerator(), null) { IsFinished = true };

    internal void Renew(IEnumerator<Wait?> steps, Component host) => (Steps, Host, Waiting, IsFinished) = (steps, host, null, false);

    /// <summary>Ends the task where it stands. Nothing after its current wait runs.</summary>
    public void Stop()
    {
        if (IsFinished)
            return;
        IsFinished = true;
        // A task that stops itself is still inside its own step, which cannot be disposed of.
        if (!IsRunning)
            Steps.Dispose();
    }

    protected internal override bool IsOver(GameClock clock, double due) => IsFinished;
}
