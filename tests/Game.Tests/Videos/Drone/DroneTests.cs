using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Videos;

public class DroneTests
{
    static DroneDataManager Drones => DataManager.get.drone;

    /// <summary>Metres on the ground between the player and their drone.</summary>
    static float Apart => ((Drones.GetDrone()!.Object.Position - PlayerManager.get.PlayerGO!.Position) with { Y = 0 }).Length();

    static void LetItRemark() => MissionManager.get.AddMission(MissionManager.get.GetMissionByName("drone_remarks"), sendNotif: false);

    [Fact]
    public void The_drone_rests_at_home_and_flies_along_in_the_street()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        LetItRemark();
        game.PlayUntil(() => game.Shows("Plugged in. Don't look at me, I'm digesting."), what: "A remark on the dock");
        AssertDocked();
        game.SleepThroughNight();
        // It greets the morning with a hop.
        game.Play(1.5f);
        AssertDocked();

        game.Travel(SceneType.Street_CityCenter);
        game.Hold(Key.S, 4);
        Assert.InRange(Apart, 1.5f, 3);
        game.Play(2);
        Assert.InRange(Apart, 1.2f, 1.8f);

        void AssertDocked()
        {
            var drone = Assert.Single(game.Scenes.FindAll<Dron>());
            var between = drone.GetDroneItem()!.Object.MeasureModels().Centre - game.Scenes.FindObject("DronNestAnchor")!.Position;
            Assert.InRange(between.Length(), 0, 0.05f);
        }
    }

    [Fact]
    public void Where_drones_may_not_fly_it_waits_until_nobody_notices_it()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.db.Load("###Scene\nid\tis_dron_restricted\t\nStreet_CityCenter\tTrue\t\n\n###ItemData\nid\ttype\t\ntest_module\tDroneFeature\t\n\n");
        game.Travel(SceneType.Street_CityCenter);
        game.Hold(Key.S, 4);
        Assert.InRange(Apart, 6, 20);
        Assert.False(Drones.CanRecord(showNotificationError: false));

        var module = new SceneObject("test_module").Add<Item>();
        module.droneFeature = DroneFeature.StealthMode;
        Drones.AddFeature(module);
        game.Play(5);
        Assert.InRange(Apart, 1.2f, 1.8f);
    }

    [Fact]
    public void A_broken_drone_is_gone_until_it_is_repaired()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Drones.BreakDrone();
        game.Travel(SceneType.Street_CityCenter);
        Assert.Equal((null, null), (Drones.GetDrone(), Drones.DroneIcon));
        Drones.RepairDrone();
        game.Play(1);
        Assert.Equal("item_drone_starter", Drones.GetDrone()?.GetDroneItem()?.id.ToString());
    }

    [Theory]
    [InlineData(SceneType.Street_CityPort, Weather.Rain, "antifreeze", true)]
    [InlineData(SceneType.Street_CityPort, Weather.Rain, "waterproof", false)]
    [InlineData(SceneType.Street_CityPort, Weather.Snow, "waterproof", true)]
    [InlineData(SceneType.Street_CityPort, Weather.Snow, "antifreeze", false)]
    [InlineData(SceneType.Shop_Lumen, Weather.Rain, "stealth", false)]
    public void Bad_weather_breaks_it_outdoors_unless_it_has_the_module(SceneType place, Weather weather, string module, bool breaks)
    {
        using var game = TestGame.StartAt(place, hour: 12, day: 7);
        Drones.AddFeature(Inventory.LoadItemPrefab("item_dronefeature_" + module));
        DataManager.get.saveGame.weather = weather;
        game.Play(2.5f);
        Assert.Equal(ItemState.Fine, Drones.DroneState);
        game.Play(1);
        // Being called away does not save one that is coming down.
        Drones.GetDrone()!.MoveOutScreen();
        game.Play(6);
        Assert.Equal((breaks, breaks), (Drones.DroneState == ItemState.Broken, Drones.GetDrone() == null));
    }

    [Fact]
    public void It_waits_before_the_mayors_desk_and_follows_again_afterwards()
    {
        using var game = TestGame.StartAt(SceneType.CityHall_Office, hour: 12, day: 2);
        // It says one thing a day, so the new day must not be news any more.
        game.Play(1);
        LetItRemark();
        var player = PlayerManager.get.ThirdPersonCharacter!;
        Assert.False(Drones.GetDrone()!.IsDetached);
        player.Warp(new Vector3(0, 0, -0.3f), Quaternion.Identity);
        game.Play(1);
        Assert.True(Drones.GetDrone()!.IsDetached);
        player.Warp(new Vector3(0, 0, 2), Quaternion.Identity);
        game.Play(1);
        Assert.False(Drones.GetDrone()!.IsDetached);

        game.PlayUntil(() => game.Shows("Off we go! I've forgotten my… no, I don't own anything."), what: "A remark on setting out");
    }

    [Fact]
    public void Sent_somewhere_it_flies_there_turns_and_says_so_once()
    {
        using var game = TestGame.StartAt(SceneType.Shop_Lumen, hour: 12, day: 7);
        var (drone, place, arrivals) = (Drones.GetDrone()!, new Vector3(2, 0, -0.5f), 0);
        drone.SetTarget(place, Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2), () => arrivals++);
        game.Play(4);
        Assert.Equal(1, arrivals);
        Assert.InRange(Vector3.Distance(place, drone.Object.Position), 0, 0.3f);
        Assert.InRange(Vector3.Transform(Vector3.UnitZ, drone.Object.Rotation).X, 0.99f, 1.01f);
    }
}
