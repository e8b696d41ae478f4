/*
 * Checks that Stop also counts while a film is still being prepared, and that a later Play runs it
 * to its end.
 */
using Clipcaster.Engine.Scenes;
using Clipcaster.Engine.Videos;

namespace Clipcaster.Engine.Tests.Videos;

public class VideoTests
{
    [Fact]
    public void A_film_that_is_stopped_while_it_is_read_stays_stopped()
    {
        using var host = TestHost.Start(("Short.xml", "<Movie length='0.5' />"));
        var player = new SceneObject("Screen").Add<VideoPlayer>();
        player.Source = "Short";
        player.Play();
        player.Stop();
        host.Steps(3, 0.1f);
        Assert.Equal((true, false), (player.IsPrepared, player.IsPlaying));
        player.Play();
        host.Steps(3, 0.1f);
        Assert.True(player.IsPlaying);
        // This makes 0.6 seconds, past the film's 0.5.
        host.Steps(3, 0.1f);
        Assert.False(player.IsPlaying);
    }
}
