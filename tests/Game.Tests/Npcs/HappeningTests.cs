using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Navigation;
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

    /// <summary>
    /// Of all that can be on in a place at one hour: happenings of different lists, since those of one take turns or were set up together,
    /// and the cast on an ordinary day.
    /// </summary>
    [Fact]
    public void Nobody_stands_in_somebody_else_or_in_a_thing_whatever_else_is_on()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var handles = game.Assets.KeysLabelled(HappnHandle.Label).Select(key => game.Assets.Load<HappnHandle>(key)!).ToList();
        var cast = WeekOfTheCast();
        var clashes = new SortedSet<string>();
        foreach (var place in handles.SelectMany(handle => handle.Happns).Select(happn => happn.scene).Where(scene => scene != SceneType.None).Distinct())
        {
            game.Visit(place, 9);
            // No hour is to strike and end what is shown.
            TimeManager.get.TimeScale = ETimeScale.X0;
            var here = handles.SelectMany(handle => handle.Happns.Select(happn => (List: (HappnHandle?)handle, Happn: happn))).ToList();
            here.RemoveAll(entry => entry.Happn.scene != place);
            here.AddRange(SceneManager.get.sceneConfig!.happnConfigs.Select(happn => ((HappnHandle?)null, happn)));
            var hours = here.ToDictionary(entry => entry.Happn, entry => HoursOfYear().Where(hour => entry.Happn.IsInTime(new GameDateTime(hour))).ToHashSet());
            var people = here.ToDictionary(entry => entry.Happn, entry => PeopleOf(entry.Happn));
            var stops = game.Scenes.FindAll<WalkPoint>().ToDictionary(point => point.Name, point => point.Object.Position);

            foreach (var (list, happn) in here)
            {
                foreach (var (who, point, hour) in cast)
                    if (stops.TryGetValue(point, out var stop) && !happn.guests.Contains(who) && people[happn].Exists(at => AreInOneSpot(at, stop)))
                        if (hours[happn].Any(other => MathF.Abs(other % 7 - hour) < 0.01f) && !IsStandInFor(happn, point))
                            clashes.Add($"{happn.Name}: {who} at {point}");

                HappnManager.get.ShowHappn(happn.Name);
                var things = HappnManager.get.Find(happn.Name)!.Instance!.GetAllInChildren<NavObstacle>();
                // They come up from the ground.
                game.Play(1);
                things.RemoveAll(thing => !thing.Exists());
                foreach (var (otherList, other) in here)
                    if (otherList != list && !TakeTurns((list, happn), (otherList, other)) && hours[happn].Overlaps(hours[other]))
                        foreach (var at in people[other])
                            if (people[happn].Exists(mine => AreInOneSpot(mine, at)) || things.Exists(thing => Covers(thing, at)))
                                clashes.Add($"{happn.Name}: {other.Name} at {at}");
                HappnManager.get.HideHappn(happn.Name);
            }
        }
        Assert.Empty(clashes);

        static bool AreInOneSpot(Vector3 one, Vector3 other) => Vector3.Distance(one, other) < 0.45f;

        static bool Covers(NavObstacle thing, Vector3 at)
        {
            Matrix4x4.Invert(thing.Object.World, out var toThing);
            var way = Vector3.Abs(Vector3.Transform(at, toThing) - thing.Centre);
            return thing.Radius > 0 ? new Vector2(way.X, way.Z).Length() < thing.Radius : way.X < thing.Size.X / 2 && way.Z < thing.Size.Z / 2;
        }

        // The calendar of surprises makes way for what is greater, and a festival for the premiere.
        static bool TakeTurns((HappnHandle? List, HappnConfig Happn) one, (HappnHandle? List, HappnConfig Happn) other) =>
            (one.Happn.isFestival && (other.Happn.isFestival || other.List is SurpriseCalendar)) || (other.Happn.isFestival && one.List is SurpriseCalendar);

        static bool IsStandInFor(HappnConfig happn, string point) =>
            happn.Name.StartsWith("stand_in", StringComparison.Ordinal) && point.EndsWith("_Keeper", StringComparison.Ordinal);

        static IEnumerable<float> HoursOfYear() => Enumerable.Range(0, 112 * 20).Select(hour => hour / 20 + (hour % 20 + 0.5f) / 24);

        static List<Vector3> PeopleOf(HappnConfig happn)
        {
            HappnManager.get.ShowHappn(happn.Name);
            var people = HappnManager.get.Find(happn.Name)!.Instance!.GetAllInChildren<NPCSpawner>().ConvertAll(spawner => spawner.Object.Position);
            HappnManager.get.HideHappn(happn.Name);
            return people;
        }
    }

    /// <summary>Where each of the cast is at each hour of a week without festivals, in sun and in rain.</summary>
    static List<(ClipcasterID Who, string Point, float Hour)> WeekOfTheCast()
    {
        var found = new List<(ClipcasterID, string, float)>();
        foreach (var weather in new[] { Weather.SunnyInPhiladelphia, Weather.Rain })
            for (int hour = 0; hour < 7 * 20; hour++)
            {
                float time = hour / 20 + (hour % 20 + 0.5f) / 24;
                DataManager.get.saveGame.weather = weather;
                TimeManager.get.CheatForceSetTime(time);
                foreach (var person in NPCManager.get.StoryNPCs)
                    if (person.Walk.GetActiveCalendar() is { } entry)
                        found.Add((person.ClipcasterId, entry.WalkPoint.ToString(), time));
            }
        DataManager.get.saveGame.weather = Weather.SunnyInPhiladelphia;
        return found;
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
