using System.Numerics;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Tests.Videos;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Trends;

/// <summary>From reading of a trend to the views that it brings.</summary>
public sealed class TownTrendTests
{
    static DataManager Data => DataManager.get;

    [Fact]
    public void Every_place_and_sight_can_be_photographed_where_the_map_says()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        foreach (
            var place in Data
                .db.TrendData.All(row =>
                    row is { type: TrendType.Location, map_spot: not EMapSpot.None } or { trend: TrendName.Darts or TrendName.ArcadeCabinet }
                )
                .GroupBy(row => Data.db.WorldMapSpot.GetByID(row.map_spot)!.scene)
        )
        {
            game.Travel(place.Key);
            var standpoints = game
                .Scenes.FindAll<InterestObject>()
                .Select(sight => sight.center with { Y = 0 })
                .Append(Vector3.Zero)
                .Select(near => NavigationWorld.SamplePosition(near, 4, out var ground) ? ground.Position : PlayerManager.get.Player!.Position);
            Assert.Empty(place.Select(row => row.trend).Except(standpoints.SelectMany(stand => Data.trends.GetSceneTrends(stand, screenplay: null))));
        }
    }

    [Fact]
    public void The_weather_is_in_pictures_out_of_doors_only()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Data.saveGame.weather = Weather.Rain;
        Assert.DoesNotContain(TrendName.Rain, Data.trends.GetSceneTrends(Vector3.Zero, screenplay: null));
        game.Travel(SceneType.Wedding_Garden);
        Assert.Contains(TrendName.Rain, Data.trends.GetSceneTrends(Vector3.Zero, screenplay: null));
    }

    [Fact]
    public void A_trend_of_the_day_brings_more_views_once_a_day()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Data.vidoraChannel.followers = 2000;
        int plain = Views(TrendName.Port, level: 0);
        Assert.InRange(Views(TrendName.Fountain, level: 5), plain * 1.15f, plain * 5);
        Assert.InRange(Views(TrendName.Fountain, level: 5), 1, plain);

        int Views(TrendName trend, int level)
        {
            (Data.subs.SubsEngagement, Data.saveGame.luck) = (50, 50);
            game.Random.Seed(1);
            var video = Projects.Add();
            Data.db.VideoTrend.Save(
                new VideoTrend
                {
                    id_video = video.id,
                    trend = trend,
                    score = level,
                }
            );
            Data.trends.DailyPublishedTrends.Remove(TrendName.JustChatting);
            var edit = new UIVideoEditorData { Video = video };
            edit.LoadGameData(Data.db);
            edit.Arrange(video.videoClips);
            edit.FinishEdit(allConnected: true);
            DataManager.get.videosQueue.PublishVideo(video);
            return video.ExpectedViews;
        }
    }
}
