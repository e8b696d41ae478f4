using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Tasks;

/// <summary>
/// A task that its owner runs again and again, one run at a time and without garbage: an iterator that has ended is
/// handed out again by the sequence it came from. So the steps take no arguments, and read the owner's fields instead.
/// </summary>
public sealed class RepeatedTask(Component owner, IEnumerable<Wait?> steps)
{
    FrameTask last = FrameTask.Finished();

    public bool IsRunning => !last.IsFinished;

    /// <summary>Ends the last run, if it still goes on, and begins anew. What it answers may stand for a later run too.</summary>
    public FrameTask Start()
    {
        Stop();
        if (last.IsRunning || last.IsListed)
            last = FrameTask.Finished();
        last.Renew(steps.GetEnumerator(), owner);
        return owner.Host.Tasks.Start(last);
    }

    public void Stop() => last.Stop();
}
