/*
 * Steps a headless host frame by frame and checks what tweens have written into plain values and
 * scene objects at known moments. Tests that play tweens start their host first, create the
 * tweens, then move time with Step or Steps, so results depend on the seconds handed in and not on
 * the machine's speed. Most expected numbers come from linear easing, where the value is simply
 * the share of the duration that has passed. The last two tests look at allocation and at the ease
 * curves themselves.
 */
using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Scenes;
using Clipcaster.Engine.Tasks;

namespace Clipcaster.Engine.Tests.Animation;

public class TweenTests
{
    /// <summary>
    /// Start and goal of the tweens made by To. xUnit builds a new instance of the class for each
    /// test, so it begins at 0 every time.
    /// </summary>
    float value;

    ValueTween<float> To(float end, float seconds, IDestroyable? target = null) =>
        Tween.Value(target, () => value, v => value = v, end, seconds).Eased(Ease.Linear);

    [Fact]
    public void A_value_travels_in_scaled_or_real_time_and_tells_its_end_once()
    {
        using var host = TestHost.Start();
        int done = 0;
        To(10, 1).WhenDone(() => done++);
        host.Step(0.25f);
        Assert.Equal(2.5f, value, 4);
        // A whole second of steps at scale 0 must leave the tween at 2.5.
        host.Clock.Scale = 0;
        host.Steps(5, 0.2f);
        Assert.Equal((2.5f, 0), (value, done));
        host.Clock.Scale = 1;
        // With the 0.25 s from before, the tween passes its 1 s during the fourth step; the fifth
        // shows that WhenDone is not called again.
        host.Steps(5, 0.2f);
        Assert.Equal((10f, 1), (value, done));

        host.Clock.Scale = 0;
        // The scale is still 0 here, so only real time can bring this one to its end. Three steps
        // give 0.6 s for a length of 0.4.
        To(0, 0.4f).InRealTime();
        host.Steps(3, 0.2f);
        Assert.Equal(0, value);
        Assert.Equal(0, host.Get<TweenRunner>().Count);
    }

    [Fact]
    public void A_tween_without_duration_is_over_when_the_call_returns()
    {
        using var host = TestHost.Start();
        int done = 0;
        // The callback is attached after To has made the tween, yet it must have run before this
        // statement ends, without any step of the host.
        To(7, 0).WhenDone(() => done++);
        Assert.Equal((7f, 1), (value, done));
        // A negative length counts as none, but the delay still holds the jump back until 0.1 s
        // have passed.
        To(9, -1).Delayed(0.1f).WhenDone(() => done++);
        Assert.Equal((7f, 1), (value, done));
        host.Steps(2, 0.1f);
        Assert.Equal((9f, 2), (value, done));
    }

    [Fact]
    public void A_destroyed_target_ends_its_tween_silently()
    {
        using var host = TestHost.Start();
        var item = new SceneObject("Box");
        bool done = false;
        item.MoveTo(new Vector3(1, 0, 0), 1).Eased(Ease.Linear).WhenDone(() => done = true);
        host.Step(0.25f);
        Assert.Equal(0.25f, item.Position.X, 4);
        item.Destroy();
        // Another 1.5 s would carry a surviving tween to X = 1 and set done.
        host.Steps(6, 0.25f);
        Assert.Equal((0.25f, false), (MathF.Round(item.LocalPosition.X, 4), done));
    }

    [Fact]
    public void What_jumps_ends_where_it_was()
    {
        using var host = TestHost.Start();
        var thing = new SceneObject("Dart");
        float largest = 1;
        thing.PunchScale(0.5f, new Vector3(0.2f));
        // Twenty steps make 0.6 s, enough to outlast the 0.5 s punch. The peak is recorded on the
        // way, because a punch that did nothing would also end at scale 1.
        for (int frame = 0; frame < 20; frame++)
        {
            host.Step(0.03f);
            largest = MathF.Max(largest, thing.LocalScale.X);
        }
        Assert.True(largest > 1.1f);
        Assert.Equal(Vector3.One, thing.LocalScale);
    }

    [Fact]
    public void A_sequence_plays_its_steps_in_order_and_back_again()
    {
        using var host = TestHost.Start();
        float beside = 0;
        var calls = new List<string>();
        // One run takes 0.6 s: to 1 until 0.2, with beside reaching 5 at 0.1, then the hold until
        // 0.4, the call, and on to 3. Two runs with yoyo mean once forward and once back, 1.2 s in
        // all.
        var sequence = Tween
            .Sequence()
            .Then(To(1, 0.2f).WhenDone(() => calls.Add("first")))
            .With(Tween.Value(null, () => beside, v => beside = v, 5, 0.1f))
            .Hold(0.2f)
            .Call(() => calls.Add("held"))
            .Then(To(3, 0.2f))
            .Repeated(2, yoyo: true)
            .WhenDone(() => calls.Add("end"));
        host.Steps(2, 0.1f);
        Assert.Equal((1f, 5f), (value, beside));
        host.Step(0.1f);
        Assert.Equal(["first"], calls);
        host.Steps(3, 0.1f);
        Assert.Equal(3, value, 4);
        host.Steps(2, 0.1f);
        Assert.Equal(1, value, 4);
        Assert.True(sequence.IsPlaying);
        // This reaches 1.2 s. Both values are back at their starts, and the way back has not
        // called "first" or "held" a second time.
        host.Steps(4, 0.1f);
        Assert.Equal((0f, 0f), (value, beside));
        Assert.Equal(["first", "held", "end"], calls);

        sequence.Restart();
        host.Step(0.1f);
        Assert.Equal(0.5f, value, 4);
        sequence.Kill();
        host.Steps(3, 0.1f);
        Assert.Equal(0.5f, value, 4);
    }

    [Fact]
    public void A_kept_tween_takes_a_new_end_from_where_the_value_is()
    {
        using var host = TestHost.Start();
        var tween = To(10, 0.2f);
        host.Step(0.1f);
        // The value is 5 here. The new way takes the full 0.2 s again, so 0.1 s later it is at 2.5
        // and not yet at 0.
        tween.Retarget(0);
        host.Step(0.1f);
        Assert.Equal(2.5f, value, 4);
        host.Steps(3, 0.1f);
        Assert.Equal(0, value);
        // The tween has already ended, and a new goal sets it going again from 0.
        tween.Retarget(4);
        host.Steps(3, 0.1f);
        Assert.Equal(4, value);
    }

    [Fact]
    public void A_task_waits_for_a_tween_and_a_shake_ends_where_it_began()
    {
        using var host = TestHost.Start();
        var item = new SceneObject("Chair") { LocalPosition = new Vector3(1, 2, 3) };
        bool moved = false;
        var task = host.Tasks.Start(Steps());
        host.Step(0.1f);
        // Checked in the middle of the shake, since an object that never moved would pass the
        // final comparison too.
        moved |= item.LocalPosition != new Vector3(1, 2, 3);
        host.Steps(3, 0.1f);
        Assert.True(moved && task.IsFinished);
        Assert.Equal(new Vector3(1, 2, 3), item.LocalPosition);

        IEnumerator<Wait?> Steps()
        {
            yield return item.ShakePosition(0.3f, new Vector3(0, 0.03f, 0), vibrato: 20);
        }
    }

    [Fact]
    public void Running_tweens_leave_no_garbage()
    {
        using var host = TestHost.Start();
        var items = Enumerable.Range(0, 50).Select(i => new SceneObject($"Box {i}")).ToList();
        foreach (var item in items)
            Tween.Sequence(item).Then(item.MoveTo(Vector3.One, 0.5f)).With(item.ScaleTo(2, 0.3f)).Repeated(-1, yoyo: true);
        // Lets one-time allocations happen before counting starts. The endless repeats keep all 50
        // sequences running through the measured steps.
        host.Steps(40);
        long before = GC.GetAllocatedBytesForCurrentThread();
        host.Steps(100);
        // Fifty sequences over 100 steps make 5000 updates, so 2000 bytes leave no room for even
        // one small object per update.
        Assert.True(GC.GetAllocatedBytesForCurrentThread() - before < 2000);
    }

    [Fact]
    public void Every_ease_runs_from_0_to_1_without_a_jump()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal((0f, 1f), (ease.At(0), ease.At(1)));
            // A straight line rises 0.001 per pass, so the limit allows slopes up to 50 times as
            // steep. The last pass asks for a point at or just above 1.
            for (float t = 0; t < 1; t += 0.001f)
                Assert.True(Math.Abs(ease.At(t + 0.001f) - ease.At(t)) < 0.05f, $"{ease} jumps at {t}");
        }
    }
}
