/*
 * Tests tasks written as iterators that yield a Wait, another task or null for the next frame. A
 * task started through a component belongs to that component's object and ends with it, while one
 * started through host.Tasks has no such owner. The tests count steps of known length, so they can
 * tell in which frame a task goes on.
 */
using Clipcaster.Engine.Scenes;
using Clipcaster.Engine.Tasks;

namespace Clipcaster.Engine.Tests.Tasks;

public class FrameTaskTests
{
    sealed class Worker : Component;

    [Fact]
    public void A_task_runs_at_once_and_goes_on_when_its_wait_is_over()
    {
        using var host = TestHost.Start();
        var worker = new SceneObject("Worker").Add<Worker>();
        var log = new List<string>();

        IEnumerator<Wait?> Inner()
        {
            log.Add("inner");
            yield return Wait.Seconds(0.25f);
            log.Add("inner done");
        }
        IEnumerator<Wait?> Outer()
        {
            log.Add("outer");
            // Run carries Inner to its first yield before Outer itself yields, and the returned
            // task serves as the wait.
            yield return worker.Run(Inner());
            log.Add("outer done");
        }
        var task = worker.Run(Outer());
        Assert.Equal(["outer", "inner"], log);
        // 0.2 of the 0.25 seconds have passed, so nothing may be added. The third step makes 0.3
        // and finishes both tasks within the same frame.
        host.Steps(2, 0.1f);
        Assert.Equal(2, log.Count);
        host.Step(0.1f);
        Assert.Equal(["outer", "inner", "inner done", "outer done"], log);
        Assert.True(task.IsFinished);
    }

    [Fact]
    public void A_task_does_not_go_on_in_the_frame_in_which_its_owner_was_destroyed()
    {
        using var host = TestHost.Start();
        var worker = new SceneObject("Worker").Add<Worker>();
        bool wentOn = false;
        worker.CallLater(0.05f, () => wentOn = true);

        worker.Object.Destroy();
        // The step is longer than the delay, so the call would be due in the very frame in which
        // the object leaves.
        host.Step(0.1f);

        Assert.False(wentOn);
    }

    [Fact]
    public void Game_seconds_stand_still_with_the_clock_and_real_ones_do_not()
    {
        using var host = TestHost.Start();
        var log = new List<string>();
        IEnumerator<Wait?> Say(Wait wait, string what)
        {
            yield return wait;
            log.Add(what);
        }
        host.Clock.Scale = 0;
        host.Tasks.Start(Say(Wait.Seconds(0.1f), "game"));
        host.Tasks.Start(Say(Wait.RealSeconds(0.1f), "real"));
        host.Steps(5, 0.1f);
        Assert.Equal(["real"], log);
    }

    [Fact]
    public void Tasks_end_with_their_object_and_delayed_calls_outlive_its_sleep()
    {
        using var host = TestHost.Start();
        var worker = new SceneObject("Worker").Add<Worker>();
        int frames = 0;
        bool called = false;
        IEnumerator<Wait?> Count()
        {
            while (true)
            {
                frames++;
                yield return null;
            }
        }
        worker.Run(Count());
        worker.CallLater(0.2f, () => called = true);
        worker.Enabled = false;
        host.Steps(2, 0.1f);
        // One count comes from Run itself and one from each of the two steps: disabling the
        // component does not stop its tasks, unlike deactivating its object below.
        Assert.Equal(3, frames);
        worker.Object.SetActive(false);
        host.Steps(2, 0.1f);
        Assert.Equal(3, frames);
        Assert.True(called);
        // On an inactive object Run returns a finished task and logs an error, which the next line
        // takes.
        Assert.True(worker.Run(Count()).IsFinished);
        Assert.Single(host.TakeErrors());
    }

    [Fact]
    public void A_task_that_throws_counts_as_finished_for_whoever_waits()
    {
        using var host = TestHost.Start();
        bool reached = false;
        IEnumerator<Wait?> Bad()
        {
            // Puts the exception into a later frame, when Good is already waiting, rather than
            // into the call of Start.
            yield return null;
            throw new InvalidOperationException("ouch");
        }
        IEnumerator<Wait?> Good()
        {
            yield return host.Tasks.Start(Bad());
            reached = true;
        }
        host.Tasks.Start(Good());
        host.Steps(2);
        Assert.True(reached);
        Assert.Contains("ouch", Assert.Single(host.TakeErrors()));
    }
}
