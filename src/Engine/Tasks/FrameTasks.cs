using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Tasks;

/// <summary>Runs every task of a game, each up to its next wait.</summary>
public sealed class FrameTasks(GameHost host)
{
    readonly List<FrameTask> tasks = new(256);
    bool resuming;

    /// <summary>
    /// Runs the steps at once up to their first wait, and on from there frame by frame.
    /// Without a host component the task lives as long as the game.
    /// </summary>
    public FrameTask Start(IEnumerator<Wait?> steps, Component? owner = null) => Start(new FrameTask(steps, owner));

    internal FrameTask Start(FrameTask task)
    {
        var (steps, owner) = (task.Steps, task.Host);
        if (owner != null && !(owner.Exists() && owner.Object.ActiveInHierarchy))
        {
            host.Log.Write(
                LogLevel.Error,
                $"The task {steps.GetType().Name} of {owner.GetType().Name} cannot start on the inactive object {owner.Object.Path}.",
                owner
            );
            task.Stop();
            return task;
        }
        Advance(task);
        task.IsListed = !task.IsFinished;
        if (task.IsListed)
            tasks.Add(task);
        return task;
    }

    public void StopAll(Component owner)
    {
        for (int i = 0; i < tasks.Count; i++)
            if (tasks[i].Host == owner)
                tasks[i].Stop();
    }

    internal void StopAll(SceneObject item)
    {
        for (int i = 0; i < tasks.Count; i++)
            if (tasks[i].Host?.Object == item)
                tasks[i].Stop();
    }

    internal void Resume(FramePhase phase)
    {
        if (resuming)
            return;
        resuming = true;
        // Tasks started meanwhile have run already and wait at the end of the list.
        int count = tasks.Count;
        for (int i = 0; i < count; i++)
        {
            var task = tasks[i];
            if (task.IsFinished || (task.Waiting?.Phase ?? FramePhase.Tasks) != phase)
                continue;
            // Even the shortest wait lasts until the next frame.
            if (phase == FramePhase.Tasks && task.Since == host.Clock.Frame)
                continue;
            if (IsDue(task))
                Advance(task);
        }
        ResumeWaitersOfFinishedTasks();
        foreach (var task in tasks)
            task.IsListed = !task.IsFinished;
        tasks.RemoveAll(static task => task.IsFinished);
        resuming = false;
    }

    /// <summary>Whoever waits for another task goes on in the frame in which that one ends.</summary>
    void ResumeWaitersOfFinishedTasks()
    {
        bool any;
        do
        {
            any = false;
            for (int i = 0; i < tasks.Count; i++)
            {
                var task = tasks[i];
                if (task.IsFinished || task.Waiting is not FrameTask { IsFinished: true })
                    continue;
                Advance(task);
                any = true;
            }
        } while (any);
    }

    bool IsDue(FrameTask task)
    {
        try
        {
            return task.Waiting == null || task.Waiting.IsOver(host.Clock, task.Due);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, task.Host);
            task.Stop();
            return false;
        }
    }

    void Advance(FrameTask task)
    {
        // An owner that was destroyed earlier in this frame is absent already.
        if (task.Host != null && !task.Host.Exists())
        {
            task.Stop();
            return;
        }
        task.IsRunning = true;
        try
        {
            bool more;
            do more = task.Steps.MoveNext();
            while (more && !task.IsFinished && task.Steps.Current is { IsOverAlready: true });
            if (more)
            {
                task.Waiting = task.Steps.Current;
                task.Due = task.Waiting?.DueFrom(host.Clock) ?? 0;
                task.Since = host.Clock.Frame;
            }
            else
                task.Stop();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, task.Host);
            task.Stop();
        }
        task.IsRunning = false;
        if (task.IsFinished)
            task.Steps.Dispose();
    }
}
