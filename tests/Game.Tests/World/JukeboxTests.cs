using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.World;

public class JukeboxTests
{
    [Fact]
    public void Records_add_their_songs_and_the_sixth_is_on_the_next_page()
    {
        using var game = TestGame.StartAt(SceneType.Bar_Ancla, 14);
        game.Use("Choose a song");
        game.ReadTalk();
        Assert.Equal(["Tall Tales", "Corner Café", "Salt and Rope", "Cancel"], game.Answers());
        game.Answer("Cancel");
        game.WaitForFreeRoam();

        foreach (string song in new[] { "glitter_ball", "neon_puddles", "two_on_a_bench" })
            game.Give("item_song_" + song);
        game.Use("Choose a song");
        game.ReadTalk();
        game.Answer("Next songs");
        game.PlayUntil(() => game.Answers() is ["Two on a Bench", "Cancel"]);
        game.Answer("Two on a Bench");
        game.WaitForFreeRoam();
        Assert.Equal("TwoOnABench", SoundManager.get.currentMusic);
        Assert.Equal(0, game.Count("item_song_two_on_a_bench"));
    }

    [Fact]
    public void A_trend_that_comes_with_a_song_is_in_the_next_video()
    {
        using var game = TestGame.StartAt(SceneType.Bar_Ancla, 14);
        var (songs, trends) = (game.Assets.Load<AudiosListScriptable>("JukeboxSongs")!.audios, DataManager.get.trends);
        trends.AddDailyTrend([.. songs.Select(song => song.trend).Where(trend => trend != TrendName.None)]);
        Assert.NotEmpty(trends.DailyTrends);
        Assert.Empty(trends.DailyTrends.Except(trends.GetSceneTrendsDaily(Screenplay.Load("JustChatting"), default)));
    }
}
