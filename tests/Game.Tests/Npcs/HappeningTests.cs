using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;
using SkiaSharp;

namespace Clipcaster.Game.Tests.Npcs;

/// <summary>What is added to a place on some days only.</summary>
public class HappeningTests
{
    const SceneType Square = SceneType.Street_CityHall;

    [Fact]
    public void A_happening_is_there_in_its_place_and_hours_or_when_forced_and_can_stop_the_clock()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var fair = AddFair(game);
        foreach (
            var (place, hour, day, isOn) in new[]
            {
                (Square, 12, 1, true),
                (Square, 19, 1, false),
                (Square, 12, 2, false),
                (SceneType.Shop_Lumen, 12, 1, false),
            }
        )
        {
            game.Visit(place, hour, day);
            float time = TimeManager.get.Time.Value;
            game.Play(2);
            Assert.Equal((place, hour, day, isOn, isOn), (place, hour, day, HappnManager.get.IsActiveHappn(fair), time == TimeManager.get.Time.Value));
        }

        HappnManager.get.nextForcedHappn = "fair";
        game.Travel(Square);
        game.Visit(Square, 12, 2);
        Assert.False(HappnManager.get.IsActiveHappn(fair));
        HappnManager.get.nextForcedHappn = "fair";
        game.Travel(Square);
        Assert.True(HappnManager.get.IsActiveHappn(fair));
    }

    [Fact]
    public void The_night_makes_its_trend_popular_before_its_day_only()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        AddFair(game);
        foreach (var (day, isPopular) in new[] { (7, false), (8, true) })
        {
            TimeManager.get.CheatForceSetTime(day);
            var night = HappnManager.get.Run(HappnManager.get.ProcessEndDay());
            game.PlayUntil(() => night.IsFinished);
            Assert.Equal(isPopular, DataManager.get.db.TrendVariation.Fill().Exists(row => row.trend == TrendName.Fountain && row.forced_quality == 5));
        }
    }

    [Fact]
    public void What_comes_and_goes_stays_its_days_and_keeps_its_pause()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Assert.Equal("xx...xx...xx", Days("stall", new CustomConditionDaysFrame { daysDuration = 2, minDaysToHappenAgain = 3 }, 12));

        // Shares of two days are too narrow for a period of four.
        var crowded = new CustomConditionRandDaysFrame
        {
            daysDuration = 1,
            minDaysToHappenAgain = 3,
            daysFrame = 6,
            timesPerDayFrame = 3,
        };
        Assert.Matches(@"^\.?x\.{3}x\.{3}x\.*$", Days("busker", crowded, 11));

        static string Days(string name, CustomConditionDaysFrame frame, int count) =>
            string.Concat(
                Enumerable.Range(0, count).Select(day => DataManager.get.db.DaysFrameHappns.IsValid(frame, name, new GameDateTime(day + 0.2)) ? 'x' : '.')
            );
    }

    static HappnConfig AddFair(TestGame game)
    {
        var fair = game.Author<HappnConfig>(
            """
            <HappnConfig name='fair' scene='Street_CityHall' stopTime='true'>
              <Filters><CustomConditionTimeFrame><Time hours='10-18' days='Tuesday' /></CustomConditionTimeFrame></Filters>
              <trendQuality trend='Fountain' qualityLevel='5' duration='1' />
            </HappnConfig>
            """
        );
        game.Assets.Load<HappnHandle>("StoryHappenings")!.AddHappn(fair);
        return fair;
    }

    [Fact]
    public void The_poster_on_the_column_shows_the_player()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        using var portrait = new SKBitmap(64, 64);
        portrait.Erase(SKColors.Lime);
        SaveGamedataManager.get.SaveTexture(GameManager.GameId, "portrait", "portrait", SKImage.FromBitmap(portrait));
        var poster = game.Assets.Load<Template>("CreatorPoster")!.Instantiate(null).Get<WorldPicture>()!;
        game.Frames(2);
        Assert.Equal((SKColors.Lime, 0), (poster.Painting.GetPixel(112, 144), poster.Painting.GetPixel(5, 5).Alpha));
    }
}
