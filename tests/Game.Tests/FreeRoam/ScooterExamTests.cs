using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.FreeRoam;

public class ScooterExamTests
{
    static TestGame OnTheSquare()
    {
        var game = TestGame.StartAt(SceneType.Street_CityHall, 19, day: 9);
        game.OpenMission("side_scooter");
        return game;
    }

    /// <summary>Holds the stick straight at a ring, as the camera shows it, until the ring goes out.</summary>
    internal static void RideThrough(TestGame game, string ring)
    {
        var hoop = game.Scenes.FindObject(ring)!.Find("Ring")!;
        for (double end = game.Clock.Time + 6; hoop.Exists() && hoop.ActiveInHierarchy; game.Frames(1))
        {
            Assert.True(game.Clock.Time < end, $"Stuck at {PlayerManager.get.Player!.Position} on the way to {ring}.");
            var way = hoop.Position - PlayerManager.get.Player.Position;
            var ahead = Vector3.Normalize(Camera.Main!.Object.Forward with { Y = 0 });
            var stick = Vector2.Normalize(new(Vector3.Dot(way, Vector3.Cross(ahead, Vector3.UnitY)), Vector3.Dot(way, ahead)));
            game.Tilt(stick);
        }
        game.Tilt(Vector2.Zero);
    }

    [Fact]
    public void The_rings_count_only_on_wheels_and_steering_through_all_five_gives_the_permit()
    {
        using var game = OnTheSquare();
        game.TalkTo(ClipcasterID.Iker);
        PlayerManager.get.ThirdPersonCharacter!.Warp(game.Scenes.FindObject("Ring1")!);
        game.Play(0.5f);
        game.ExpectStep("side_scooter", "ring1");

        game.Use("Take a scooter");
        foreach (int ring in Enumerable.Range(1, 5))
        {
            game.PlayUntil(() => game.Shows($"Ring {ring} of 5"), atMost: 1);
            game.Frames(2);
            var marked = game.Scenes.Find<UIScooterExam>()!.Object.GetInChildren<UIWorldTooltipsArrow>()!.Position.PivotWorldPoint!.Value;
            Assert.InRange(Vector3.Distance(marked, game.Scenes.FindObject("Ring" + ring)!.Position), 2, 3);
            RideThrough(game, "Ring" + ring);
        }

        game.WaitForFreeRoam();
        Assert.Equal(1, game.Count("item_scooter_permit", InventorySpace.Wallet));
        Assert.Empty(game.Scenes.FindAll<UIScooterExam>());
    }

    [Fact]
    public void The_scooter_is_lent_only_after_Ikers_word_can_be_left_and_stays_on_the_square()
    {
        using var game = OnTheSquare();
        game.Travel("StreetCenter_Tram");
        game.Travel("StreetCityHall_Tram");
        var refusals = game.HearRefusals();
        game.Use("Take a scooter");
        game.PlayUntil(() => refusals.Contains("_error_no_scooter_permit"), atMost: 1);

        game.TalkTo(ClipcasterID.Iker);
        foreach (var getOff in new Action[] { () => game.Click("Get off"), () => game.Press(Key.Escape), () => game.Press(GamepadButton.Down) })
        {
            game.Use("Take a scooter");
            game.WaitForState(GameStateScooter.State);
            game.Play(0.3f);
            getOff();
            game.WaitForFreeRoam();
        }

        game.Use("Take a scooter");
        game.WaitForState(GameStateScooter.State);
        game.Travel("StreetCenter_Tram");
        game.WaitForFreeRoam();
    }
}
