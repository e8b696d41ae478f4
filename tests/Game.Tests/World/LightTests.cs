using System.Numerics;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.World;

public class LightTests
{
    [Fact]
    public void The_player_switches_the_lamps_of_the_home_and_sleep_does_not_forget_it()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var home = game.Scenes.Find<HomeIllumination>()!;
        var lamp = game.Get<RenderWorld>().Lamps.First(lamp => lamp.Daylight == 0);
        float strength = lamp.Strength;
        int Saved() => DataManager.get.db.Variable.GetVariable("house_lights");
        void Broadcast(string channel) => game.Assets.Load<GenericEvent>(channel)!.Broadcast();

        Assert.Equal(0, home.LightFade);
        Broadcast("HouseLightsSwitched");
        game.Play(0.2f);
        Assert.InRange(lamp.Strength, strength * 0.4f, strength * 0.8f);
        Broadcast("HouseLightsSwitched");
        game.Play(0.5f);
        Assert.Equal((1f, 0f, 1), (home.LightFade, lamp.Strength, Saved()));
        Broadcast("HouseLightsSwitched");
        game.Play(0.7f);
        Assert.Equal((0f, strength, 0), (home.LightFade, lamp.Strength, Saved()));

        Broadcast("HouseLightsOff");
        game.Play(0.7f);
        Assert.Equal((1f, 0), (home.LightFade, Saved()));
        Broadcast("HouseLightsReset");
        game.Play(0.7f);
        Assert.Equal((0f, 0), (home.LightFade, Saved()));
    }

    [Fact]
    public void The_sky_before_a_rooms_windows_is_the_one_over_the_street()
    {
        using var game = TestGame.Start("Scenes/Street_CityHall");
        var light = game.Get<RenderWorld>().Surroundings;
        var street = See();
        Assert.Equal(4, street.Distinct().Count());
        foreach (var room in new[] { SceneType.Home_Basic, SceneType.Shop_Tomos, SceneType.Shop_Lumen, SceneType.Bar_Ancla })
        {
            game.Travel(room);
            Assert.Equal(street, See());
        }

        List<(System.Numerics.Vector3, System.Numerics.Vector3)> See() =>
            [
                .. new[]
                {
                    (ESeasonOfYear.Spring, 12, Weather.SunnyInPhiladelphia),
                    (ESeasonOfYear.Summer, 19, Weather.SunnyInPhiladelphia),
                    (ESeasonOfYear.Autumn, 12, Weather.ElectricStorm),
                    (ESeasonOfYear.Winter, 17, Weather.Snow),
                }.Select(moment =>
                {
                    TimeManager.get.CheatForceSetTime(new GameDateTime(0, moment.Item1, hour: moment.Item2 - TimeManager.UIHourOffset).Value);
                    DataManager.get.saveGame.weather = moment.Item3;
                    game.Frames(3);
                    return (light.Outdoors.Horizon, light.Outdoors.Zenith);
                }),
            ];
    }

    [Fact]
    public void Trees_change_with_the_seasons_and_are_green_again_in_spring()
    {
        using var game = TestGame.Start("Scenes/Street_CityCenter");
        var light = game.Get<RenderWorld>().Surroundings;
        // A house in its own colours has flower boxes below its windows.
        var models = new[] { "Tree", "HouseFront" }.Select(name => game.Assets.Load<Model>(name)!).ToList();
        List<PartColour> paint = [new("Trim", SkiaSharp.SKColors.Teal)];
        (string Plants, LightValues Noon) See(int year, ESeasonOfYear season)
        {
            TimeManager.get.CheatForceSetTime(new GameDateTime(year, season, hour: 12 - TimeManager.UIHourOffset).Value);
            game.Play(0.1f);
            var vertices = models[0].Mesh().Vertices.Concat(models[1].Mesh(paint).Vertices);
            return (string.Join(' ', vertices.Select(vertex => (vertex.Red, vertex.Green, vertex.Blue)).Distinct()), light.Now);
        }
        var spring = See(0, ESeasonOfYear.Spring);
        var others = new[] { See(0, ESeasonOfYear.Summer), See(0, ESeasonOfYear.Autumn), See(0, ESeasonOfYear.Winter) };
        Assert.Equal(4, others.Append(spring).Select(seen => seen.Plants).Distinct().Count());
        Assert.Equal(4, others.Append(spring).Select(seen => seen.Noon.Sun).Distinct().Count());
        Assert.Equal(spring.Plants, See(1, ESeasonOfYear.Spring).Plants);
    }

    [Fact]
    public void People_dress_for_season_and_weather_and_have_their_own_clothes_back_in_spring()
    {
        using var game = TestGame.Start("Scenes/Street_CityCenter");
        var who = game.Assets.Load<RandomNPCDefinition>("Tomas")!;
        var person = NPCManager.get.randomNPC.SpawnOneRandomCharacter(Vector3.Zero, Quaternion.Identity, who, placeOnNavmesh: false)!;
        var wardrobe = person.Object.GetInChildren<PlayerCustomizer>()!;
        string Worn(int year, ESeasonOfYear season, Weather weather = Weather.SunnyInPhiladelphia)
        {
            TimeManager.get.CheatForceSetTime(new GameDateTime(year, season, 1, 4).Value);
            DataManager.get.saveGame.weather = weather;
            game.Play(0.1f);
            var outerwear = wardrobe.Object.Find("outerwear")!.Children.Where(piece => piece.ActiveSelf).Select(piece => piece.Name);
            return string.Join(' ', [wardrobe.GetBodyPart(InventoryItemType.Hat)!.ID.ToString(), .. outerwear]);
        }
        Assert.Equal("item_hat_straw", Worn(0, ESeasonOfYear.Summer));
        Assert.Equal("item_hat_straw Coat", Worn(0, ESeasonOfYear.Summer, Weather.Rain));
        Assert.Equal("item_hat_beanie Coat Scarf", Worn(0, ESeasonOfYear.Winter));
        Assert.Equal("item_hat_beanie Coat", Worn(0, ESeasonOfYear.Winter, Weather.Rain));
        Assert.Equal("item_hat_straw", Worn(1, ESeasonOfYear.Spring));
    }

    [Fact]
    public void A_place_changes_with_its_variable()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.db.Variable.SetVariable("festival", 1);
        var square = (
            (Template)
                game.Assets.ReadText(
                    """
                    <Object>
                      <SceneArtConfig activeVal="festival"><lightDatas><SceneArtData activeVal="0" activeObjs="Bin, Bench" /><SceneArtData activeVal="1" activeObjs="Flags, Bench" look="RoomDark" /></lightDatas></SceneArtConfig>
                      <Object name="Bin" /><Object name="Flags" /><Object name="Bench" />
                    </Object>
                    """
                )!
        ).Instantiate();
        string Shown() => string.Join(' ', square.Children.Where(item => item.ActiveSelf).Select(item => item.Name));
        game.Play(0.1f);
        Assert.Equal("Flags Bench", Shown());
        Assert.Equal(1, game.Get<RenderWorld>().Surroundings.Night);
        DataManager.get.db.Variable.SetVariable("festival", 0);
        game.Play(0.1f);
        Assert.Equal("Bin Bench", Shown());
        Assert.True(game.Get<RenderWorld>().Surroundings.Night < 1);
    }
}
