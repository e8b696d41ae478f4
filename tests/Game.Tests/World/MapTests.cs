using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.World;

public class MapTests
{
    [Fact]
    public void The_map_shows_what_the_player_knows_and_where_they_are()
    {
        using var game = TestGame.Start("Scenes/TramWelcomeScene");
        bool isSettled = false;
        DataManager.get.SetStartupPreference(EMapSpot.home_port, () => isSettled = true);
        Assert.True(isSettled);
        game.Travel(SceneType.Home_Basic);

        game.Press(Key.M);
        game.WaitForScreen<UIWorldMap>();
        Assert.Equal(["CentreStop", "HallStop", "HomePort", "PortStop"], Pins().Order());
        Assert.Equal("Flat at the port", Shown());
        Assert.Empty(New());
        game.Point("HallStop");
        game.Play(0.2f);
        Assert.Equal("Town hall square", Shown());

        game.Press(Key.Escape);
        game.Play(0.3f);
        Assert.IsType<GameStateIdle>(GameStateManager.get.currentState);
        Assert.Empty(DataManager.get.worldMap.GetAllMapData(onlyNews: true, includeMissions: true));

        // Marks tell what has come since, and not that a newcomer knows nothing yet.
        DataManager.get.worldMap.AddMapSpot(EMapSpot.port_beach, sendNotification: true);
        game.Press(Key.M);
        game.WaitForScreen<UIWorldMap>();
        Assert.Equal(["Beach"], New());

        string Shown() => game.Get<InterfaceStage>().Find("SpotName").Object.Get<Label>()!.Text;
        IEnumerable<string> Pins() => Marked(null);
        IEnumerable<string> New() => Marked("New");
        IEnumerable<string> Marked(string? mark) =>
            game.Get<InterfaceStage>()
                .Find("Town")
                .Object.Children.Where(pin => pin.ActiveSelf && (mark == null || pin.Find(mark) is { ActiveSelf: true }))
                .Select(pin => pin.Name);
    }

    [Fact]
    public void Whoever_has_moved_has_one_home_on_the_map()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Assert.Equal([EMapSpot.home_center], Homes());
        DataManager.get.HomeTownFlag = Town.CityHall;
        DataManager.get.ApplyFlags();
        game.Travel(SceneType.Home_Basic);
        Assert.Equal([EMapSpot.home_hall], Homes());

        static IEnumerable<EMapSpot> Homes() =>
            DataManager
                .get.worldMap.GetAllMapData(onlyNews: false, includeMissions: true)
                .Select(row => row.map_spot)
                .Where(spot => spot is EMapSpot.home_center or EMapSpot.home_port or EMapSpot.home_hall);
    }

    [Fact]
    public void A_street_brings_its_shops_onto_the_map_and_every_spot_has_its_pin_and_its_words()
    {
        using var game = TestGame.Start("Scenes/Street_CityCenter");
        var known = DataManager.get.worldMap.GetAllMapData(onlyNews: false, includeMissions: false).ConvertAll(row => row.map_spot);
        Assert.Equal(
            (true, false, false),
            (known.Contains(EMapSpot.center_tomos), known.Contains(EMapSpot.center_archive), known.Contains(EMapSpot.port_ancla))
        );

        foreach (var row in DataManager.get.db.WorldMapSpot.All(_ => true))
            DataManager.get.worldMap.AddMapSpot(row.id, sendNotification: false);
        GameStateManager.get.ChangeGameState(WorldStates.Map);
        game.WaitForScreen<UIWorldMap>();
        var stage = game.Get<InterfaceStage>();
        var told = new HashSet<string>();
        foreach (var pin in stage.Find("Town").Object.Children.Where(pin => pin.ActiveSelf))
        {
            game.Point(pin.Name);
            game.Play(0.2f);
            told.Add(stage.Find("Description").Object.Get<Label>()!.Text);
        }
        Assert.Equal(DataManager.get.worldMap.GetAllMapData(onlyNews: false, includeMissions: false).Count, told.Count);
        Assert.DoesNotContain(told, text => text.Contains("_about_"));
    }

    [Fact]
    public void What_goes_on_in_a_busy_quarter_ends_above_the_hints()
    {
        using var game = TestGame.Start("Scenes/Street_CityCenter");
        var db = DataManager.get.db;
        foreach (string mission in new[] { "side_kitchen", "side_lookbook", "side_post" })
            game.OpenMission(mission);
        foreach (var row in db.TrendData.All(row => row.enabled && MissionPlaces.QuarterOf(row.map_spot) == Town.Center))
            new TrendQuality { trend = row.trend, qualityLevel = 3 }.ApplyQuality();
        var friend = db.Clipcaster.GetByID(ClipcasterID.Reme)!;
        friend.ModifyRelationLevel(SocialRelationLevel.Friend);
        friend.IncrementRelation(1000);
        db.SocivaPostDB.ProcessDelayedPosts();

        GameStateManager.get.ChangeGameState(WorldStates.Map);
        game.WaitForScreen<UIWorldMap>();
        game.Point("CentreStop");
        game.Play(0.1f);
        Assert.Equal(4, game.Get<InterfaceStage>().Find("Missions").Object.Get<Label>()!.Text.Split('\n').Length);
        var about = game.Get<InterfaceStage>().Find("About");
        float end = about.RectOf(about.Object.Find("TrendList")!.Get<Area>()!).Bottom;
        Assert.InRange(end, 1, about.Height);
    }

    [Fact]
    public void The_tram_takes_the_player_to_every_town_and_back()
    {
        using var game = TestGame.Start("Scenes/Street_CityCenter");
        game.Play(0.5f);

        // With the mouse, with the keys, and with a gamepad.
        Ride(SceneType.Street_CityPort, () => game.Click("PortStop"));
        Ride(
            SceneType.Street_CityHall,
            () =>
            {
                game.Press(Key.Left);
                game.Press(Key.Left);
                game.Press(Key.Enter);
            }
        );
        Ride(
            SceneType.Street_CityCenter,
            () =>
            {
                // The map opens at the port, where this player lives.
                game.Press(GamepadButton.Left);
                game.Press(GamepadButton.South);
            }
        );

        // Whoever changes from the mouse to the keys rides where the map says.
        Ride(
            SceneType.Street_CityPort,
            () =>
            {
                game.Point("PortStop");
                game.Press(Key.Enter);
            }
        );
        Ride(
            SceneType.Street_CityCenter,
            () =>
            {
                game.Point("CentreStop");
                game.Play(0.5f);
                game.Click("SpotName");
                game.Press(Key.Enter);
            }
        );
        Ride(
            SceneType.Street_CityPort,
            () =>
            {
                game.Point("PortStop");
                game.Play(0.5f);
                game.Click("Ride there");
            }
        );

        void Ride(SceneType town, Action choose)
        {
            game.Use("Take the tram");
            game.WaitForScreen<UITramMap>();
            choose();
            game.PlayUntil(() => SceneManager.get.currentScene == town, 5, town.ToString());
            game.PlayUntilLoaded();
            game.Play(0.5f);
            Assert.IsType<GameStateIdle>(GameStateManager.get.currentState);
            // Whoever got off can get on again at once.
            var tram = game.Scenes.FindAll<InteractiveContextual>().Single(way => way.Name.EndsWith("_Tram"));
            Assert.Equal(EState.In, tram.State);
        }
    }
}
