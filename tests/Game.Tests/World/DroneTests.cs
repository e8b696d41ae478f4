using Clipcaster.Engine.Input;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Items;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.World;

public class DroneTests
{
    static DroneDataManager Drones => DataManager.get.drone;

    /// <summary>Metres on the ground between the player and their drone.</summary>
    static float Apart => ((Drones.GetDrone()!.Object.Position - PlayerManager.get.PlayerGO!.Position) with { Y = 0 }).Length();

    [Fact]
    public void The_drone_rests_at_home_and_flies_along_in_the_street()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Play(6);
        AssertDocked();
        game.GoToBed();
        game.ReadSummary();
        game.PlayUntilLoaded();
        game.Play(0.1f);
        AssertDocked();

        game.Travel(SceneType.Street_CityCenter);
        Walk(game, 4);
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
        Walk(game, 4);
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

    static void Walk(TestGame game, float seconds)
    {
        game.Input.KeyDown(Key.S);
        game.Play(seconds);
        game.Input.KeyUp(Key.S);
    }
}
