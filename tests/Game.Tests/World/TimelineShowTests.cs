/*
 * Plays a show whose film exists in one row and is missing in the other: the missing film must
 * cost one error yet leave the timeline running.
 */
using Clipcaster.Engine.Timelines;
using Clipcaster.Engine.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.World;

public class TimelineShowTests
{
    [Theory]
    [InlineData("FilmLeader", 0)]
    [InlineData("NoSuchFilm", 1)]
    public void The_show_starts_once_with_or_without_its_film_and_clears_up_when_stopped(string film, int errors)
    {
        using var game = TestGame.Start();
        var show = game.Assets.Load<Template>("ArchiveLeader")!.Instantiate();
        // Set before any time is played, so the show begins with the row's film.
        show.GetInChildren<VideoPlayer>()!.Source = film;
        game.Play(0.2f);
        Assert.True(show.Get<TimelinePlayer>()!.IsPlaying);
        Assert.Equal(errors, game.TakeErrors().Length);

        show.Get<PlayTimelineOnComplete>()!.StopTimeline();
        game.Play(2.2f);
        Assert.False(show.Get<TimelinePlayer>()!.IsPlaying || show.Find("Projection")!.ActiveSelf);
    }
}
