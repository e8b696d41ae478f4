/*
 * Tests how PictureSteps lowers and restores the share and the quality of the picture from the
 * durations of frames. Play closes the loop: it works out how long a frame takes at the present
 * steps, steps the host by that time and hands it to Follow, whose answer decides the cost of the
 * next frame. The last test calls Follow directly, with durations that do not depend on the steps.
 */
using Clipcaster.Engine.Rendering;

namespace Clipcaster.Engine.Tests.Rendering;

public class PictureStepsTests
{
    const float Fluent = 1f / 60;

    /// <summary>Plays on a card that takes so many milliseconds for the finest whole picture.</summary>
    /// <returns>The last frames.</returns>
    static List<float> Play(TestHost host, float milliseconds, float seconds = 15)
    {
        var steps = host.Get<PictureSteps>();
        var frames = new List<float>();
        for (float passed = 0; passed < seconds; passed += frames[^1])
        {
            // The cost grows with the square of the share and with quality + 1, from a third at 0
            // to the whole at 2. 36 ms at share 0.6 and quality 2 become 36 * 0.36 = 12.96 ms.
            float work = milliseconds / 1000 * steps.Share * steps.Share * (steps.Quality + 1) / 3;
            frames.Add(MathF.Max(Fluent, work));
            host.Step(frames[^1]);
            steps.Follow(frames[^1]);
            Assert.InRange(steps.Quality, 0, host.Device.Quality);
        }
        return frames[^Math.Min(20, frames.Count)..];
    }

    /// <summary>
    /// The share falls before the quality does. 60 ms at share 0.6 are still 21.6 ms, so quality
    /// drops to 1, which gives 14.4 ms. With quality 0 chosen the share stays at 1, however slow
    /// the card.
    /// </summary>
    [Theory]
    [InlineData(16, 2, 1, 2)]
    [InlineData(18, 2, 0.85f, 2)]
    [InlineData(36, 2, 0.6f, 2)]
    [InlineData(60, 2, 0.6f, 1)]
    [InlineData(145, 2, 0.6f, 0)]
    [InlineData(40, 1, 0.7f, 1)]
    [InlineData(400, 0, 1, 0)]
    public void A_slow_card_draws_just_so_much_less_that_it_keeps_up(float milliseconds, int chosen, float share, int quality)
    {
        using var host = TestHost.Start();
        host.Device.Quality = chosen;
        var last = Play(host, milliseconds);
        var steps = host.Get<PictureSteps>();
        Assert.Equal((share, quality, chosen), (steps.Share, steps.Quality, host.Device.Quality));
        if (chosen > 0)
            Assert.InRange(last.Max(), 0, 0.018f);
    }

    [Fact]
    public void A_cheaper_place_becomes_sharp_again_and_a_slow_one_is_tried_ever_more_rarely()
    {
        using var host = TestHost.Start();
        var steps = host.Get<PictureSteps>();
        Play(host, 36);
        int slow = 0;
        for (int second = 0; second < 600; second++)
            slow += Play(host, 36, seconds: 1)[^1] > Fluent ? 1 : 0;
        // At 36 ms a share of 0.7 takes 17.6 ms, which is slower than Fluent. Sharper steps must
        // be tried at least once in these ten minutes, but seen in no more than 12 of the 600
        // samples.
        Assert.InRange(slow, 1, 12);

        host.Get<RenderWorld>().IsCovered = true;
        Play(host, 300, seconds: 2);
        host.Get<RenderWorld>().IsCovered = false;
        Play(host, 10, seconds: 90);
        Assert.Equal((1, 2), (steps.Share, steps.Quality));
    }

    [Fact]
    public void What_no_cheaper_picture_mends_leaves_the_picture_alone()
    {
        using var host = TestHost.Start();
        var steps = host.Get<PictureSteps>();
        // A hitch a second, from whatever cause.
        for (int frame = 0; frame < 600; frame++)
            steps.Follow(frame % 60 == 0 ? 0.08f : Fluent);
        Assert.Equal(1, steps.Share);
        // The system allows 30 frames a second.
        for (int frame = 0; frame < 900; frame++)
            steps.Follow(1f / 30);
        Assert.Equal((1, 2), (steps.Share, steps.Quality));
    }
}
