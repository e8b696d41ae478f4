using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.FreeRoam;

public class VehicleTests
{
    static bool IsRiding => PlayerManager.get.Player!.GetInChildren<Vehicle>() != null;
    static SaveGame Save => DataManager.get.saveGame;

    /// <summary>Metres in a second along the open front of the square.</summary>
    static float Dash(TestGame game)
    {
        PlayerManager.get.ThirdPersonCharacter!.Warp(new(-10, 0, 0.5f), Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2));
        game.Steer(Key.D, 2.2f);
        return (PlayerManager.get.Player!.Position.X + 10) / 2.2f;
    }

    [Fact]
    public void A_scooter_needs_the_permit_outruns_feet_and_stays_on_walkable_ground()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityHall, 9);
        // Nobody to run into.
        NPCManager.get.randomNPC.PauseRandomNPC();
        float onFoot = Dash(game);
        var refusals = game.HearRefusals();
        game.Use("Take a scooter");
        game.Play(0.2f);
        Assert.Equal((false, "_error_no_scooter_exam"), (IsRiding, refusals.Single()));

        game.Give("item_scooter_permit", InventorySpace.Wallet);
        game.Use("Take a scooter");
        game.Play(0.2f);
        Assert.Equal(1, DataManager.get.db.Variable.GetVariable("scooter_mounted"));
        Assert.InRange(Dash(game) / onFoot, 1.3f, 1.7f);

        game.Steer(Key.W, 0.25f);
        Assert.True(PlayerManager.get.animator!.Object.Up.Y < 0.995f, "The rider does not lean into the bend.");
        game.Steer(Key.W, 4);
        Assert.True(NavigationWorld.SamplePosition(PlayerManager.get.Player!.Position, 0.05f, out _));
        Assert.True(
            NavigationWorld.SamplePosition(game.Scenes.FindAll<Vehicle>().Single().Object.Find("Front")!.Position with { Y = 0 }, 0.2f, out _),
            "The front wheel is in the wall."
        );

        game.Press(Key.U);
        game.WaitForFreeRoam();
        Assert.False(IsRiding);
        Assert.Equal(0, DataManager.get.db.Variable.GetVariable("scooter_mounted"));
        Assert.InRange(Dash(game) / onFoot, 0.9f, 1.1f);
    }

    [Fact]
    public void A_ride_goes_on_after_a_photo_a_talk_and_a_street_but_not_indoors()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityHall, 11);
        game.Give("item_unicycle", InventorySpace.Wallet);
        game.Press(Key.H);
        game.WaitForState(GameStateMonocycle.State);
        Assert.InRange(Dash(game), 3.5f, 4.5f);

        GameStateTakePhoto.Open(PhotoMode.ControlledCapture);
        game.Play(0.5f);
        List<TrendName> seen = [];
        game.WaitForScreen<UIPhoto>().OnTrendsUpdated += trends => seen = trends;
        game.PlayUntil(() => seen.Contains(TrendName.Unicycle));
        game.Press(Key.C);
        game.PlayUntil(() => !IsRiding, atMost: 1);
        game.Press(Key.Escape);
        game.PlayUntil(() => IsRiding, atMost: 1);
        game.Press(Key.Escape);
        game.WaitForState(GameStateMonocycle.State);

        GameStateDialogue.Instance.Initialize("Reme", "Mind the buns.", null, null);
        GameStateManager.get.ChangeGameState(GameStateDialogue.AssetName);
        Assert.False(IsRiding);
        game.ReadTalk();
        game.PlayUntil(() => IsRiding, atMost: 1);

        game.Travel("StreetCenter_Tram");
        Assert.True(IsRiding);
        game.Travel("Lumen_Exit");
        game.Travel("StreetCenter_Lumen");
        Assert.False(IsRiding);
    }

    [Fact]
    public void The_unicycle_breaks_on_its_day_and_Edgar_mends_it()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityPort, 11, day: 1);
        game.Give("item_unicycle", InventorySpace.Wallet);
        game.Travel("StreetPort_Tram");
        var dot = UIManager.get.uiHUD!.Object.Find("NewUnicycle")!;
        Assert.True(dot.ActiveInHierarchy);
        game.Click("UnicycleButton");
        game.Play(4);
        Assert.True(IsRiding);
        Assert.False(dot.ActiveSelf);
        Assert.InRange(Save.day_monocycle_breaks, 6, 21);
        game.Click("GetOff");
        game.WaitForFreeRoam();

        Save.day_monocycle_breaks = 1;
        game.Press(Key.H);
        game.Play(3.2f);
        Assert.False(IsRiding);
        Assert.Single(game.Scenes.FindAll<UnicycleWreck>());
        game.WaitForFreeRoam();
        Assert.Empty(game.Scenes.FindAll<UnicycleWreck>());
        Assert.Equal((0, 1), (game.Count("item_unicycle", InventorySpace.Wallet), game.Count("item_unicycle_broken", InventorySpace.Wallet)));
        var refusals = game.HearRefusals();
        game.Press(Key.H);
        Assert.Equal(["_drone_dialogue_unicycle_broken"], refusals);

        float money = Save.money;
        GameStateDialogue.LaunchDialogue(game.Assets.Load<DialogueGraph>("talk_edgar"), ClipcasterID.Edgar);
        game.ReadTalk();
        game.Answer("Make it round again, please.");
        game.ReadTalk();
        Assert.Equal(money - 40, Save.money);
        Assert.Equal(MonocycleState.Available, GameStateMonocycle.GetMonocycleState());
    }

    [Fact]
    public void A_gamepad_rides_the_unicycle_whose_pedals_stay_below_the_feet()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityHall, 11);
        game.Give("item_unicycle", InventorySpace.Wallet);
        PlayerManager.get.ThirdPersonCharacter!.Warp(new(-10, 0, 0.5f), Quaternion.Identity);
        game.Press(GamepadButton.Left);
        game.Tilt(Vector2.UnitX);
        game.Play(1);
        var unicycle = game.Scenes.FindAll<Vehicle>().Single();
        for (int look = 0; look < 6; look++)
        {
            game.Play(0.1f);
            var foot = PlayerManager.get.animator!.Skeleton!.PositionOf(Bone.LFoot);
            Assert.InRange(Vector3.Distance(foot, unicycle.Object.Find("LeftPedal")!.Position), 0, 0.12f);
        }
        Assert.True(unicycle.Speed > 3);

        game.Tilt(Vector2.Zero);
        game.Press(GamepadButton.Down);
        game.WaitForFreeRoam();
    }

    [Fact]
    public void A_rider_does_not_pass_through_somebody_who_stands_in_the_way()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityHall, 19, day: 9);
        game.Give("item_scooter_permit", InventorySpace.Wallet);
        game.Use("Take a scooter");
        game.Play(0.5f);
        var iker = NPCManager.get.GetStoryNPCByID(ClipcasterID.Iker)!.CharBase.Object;
        PlayerManager.get.ThirdPersonCharacter!.Warp(iker.Position - 2 * Vector3.UnitX, Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2));
        game.Play(1);

        game.Input.KeyDown(Key.D);
        float nearest = float.MaxValue;
        for (int look = 0; look < 40; look++)
        {
            game.Play(0.03f);
            nearest = MathF.Min(nearest, Vector3.Distance(iker.Position, PlayerManager.get.Player!.Position));
        }
        Assert.InRange(nearest, 0.4f, 1);
    }

    [Fact]
    public void A_scooter_refuses_full_hands_and_leaves_no_keys_behind()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityHall, 9);
        game.Give("item_scooter_permit", InventorySpace.Wallet);
        PlayerManager.get.EquipItem(game.Give("item_gift_cactus").LoadItem()!);
        GameStateManager.get.ChangeGameState(GameStateScooter.State);
        game.WaitForFreeRoam();

        GameStateManager.get.LockInputIfIdle(true, LockInputPriority.High);
        game.Press(Key.Escape);
        Assert.IsType<GameStateIdle>(GameStateManager.get.currentState);
    }
}
