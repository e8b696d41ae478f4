using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.World;

public class InteractiveTests
{
    [Fact]
    public void A_thing_offers_what_free_hands_can_do_and_counts_who_uses_it()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.db.Load("###Presences\nid\trepeatable\t\nach_notif_25\tTrue\t\nach_notif_26\tTrue\t\nach_notif_27\tTrue\t\n\n");
        var fountain = (Template)
            game.Assets.ReadText(
                """
                <Object>
                  <InteractiveSpot />
                  <InteractivePresence id="ach_notif_25" activatePresenceOnce="true" />
                  <InteractiveMultipleContextual><actions>
                    <InteractiveAction key="Walking.InteractionSouth" label="Drink"><presence presenceId="ach_notif_26" /></InteractiveAction>
                    <InteractiveAction key="Walking.InteractionNorth" label="Splash" onlyEmptyHands="true"><presence presenceId="ach_notif_27" doOncePerScene="true" /></InteractiveAction>
                  </actions></InteractiveMultipleContextual>
                </Object>
                """
            )!;
        game.StandAt(fountain.Instantiate(null, new(0, 0, 1), Quaternion.Identity).Get<InteractiveSpot>()!);
        var player = PlayerManager.get;
        Assert.Equal("Drink, Splash", Hints(game));
        game.Press(Key.Space);
        game.Press(Key.Space);
        game.Press(Key.Digit3);
        game.Press(Key.Digit3);
        Assert.Equal((1, 2, 1), (Count(PresenceID.ach_notif_25), Count(PresenceID.ach_notif_26), Count(PresenceID.ach_notif_27)));

        player.EquipItem(Inventory.LoadItemPrefab("item_food_sandwich")!);
        game.Play(0.3f);
        Assert.Equal("Drink", Hints(game));
        player.UnEquipItem();
        game.Play(0.3f);
        Assert.Equal("Drink, Splash", Hints(game));
    }

    [Fact]
    public void Whoever_is_spoken_to_while_sitting_down_hears_it_all()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Use("Sit down");
        game.Play(0.6f);
        GameStateDialogue.LaunchDialogue(game.Assets.Load<DialogueGraph>("talk_edgar"), ClipcasterID.Edgar);
        game.Play(2);
        Assert.True(game.IsTalking && PlayerManager.get.CharacterBase!.isAnchored);
        game.ReadWholeTalk();
        game.WaitForFreeRoam();
        game.PlayUntil(() => !PlayerManager.get.CharacterBase!.IsOnOrMovingToAnchor, atMost: 3, what: "Getting up");
        Assert.True(game.Steer(Key.S, 1) > 0.5f);
    }

    [Fact]
    public void The_lights_are_switched_at_the_door_in_the_evening()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var lightSwitch = game.Scenes.FindObject("LightSwitch")!.Get<InteractiveSpot>()!;
        game.StandAt(lightSwitch);
        Assert.DoesNotContain("Lights", Hints(game));
        TimeManager.get.CheatForceSetTime(12f / 24);
        game.Play(0.3f);
        // What stands beside a key does not change under the player's finger.
        Assert.Equal("Go out", Hints(game));
        // Nobody who is on the way to bed means the switch.
        game.StandAt(game.Scenes.FindObject("Sleeper")!.Get<InteractiveSpot>()!);
        Assert.Equal("Go to bed", Hints(game));
        game.StandAt(lightSwitch);
        Assert.Equal("Lights", Hints(game));
        game.Press(Key.Space);
        game.Play(0.7f);
        Assert.Equal(1, game.Scenes.Find<HomeIllumination>()!.LightFade);
    }

    [Fact]
    public void A_press_in_the_moment_in_which_a_hint_changes_was_meant_for_the_last_one()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        TimeManager.get.CheatForceSetTime(12f / 24);
        var bed = game.Scenes.FindObject("Sleeper")!.Get<InteractiveSpot>()!;
        game.StandAt(bed);
        var bedside = PlayerManager.get.Player!.Position;
        game.StandAt(game.Scenes.FindObject("LightSwitch")!.Get<InteractiveSpot>()!);
        Assert.Equal("Lights", Hints(game));
        PlayerManager.get.ThirdPersonCharacter!.Warp(bedside, Quaternion.Identity);
        game.PlayUntil(() => Hints(game) == "Go to bed", atMost: 1);
        game.Press(Key.Space);
        game.Play(0.3f);
        Assert.Equal("Go to bed", Hints(game));
        game.Press(Key.Space);
        game.WaitForState("GameStateSleepProgress");
    }

    public sealed class QuietZone : Interactive
    {
        protected override bool WorksInAnyState => true;
    }

    [Fact]
    public void A_zone_hides_nothing_within_it_and_is_only_left_by_going_away()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var bed = game.Scenes.FindObject("Sleeper")!.Get<InteractiveSpot>()!;
        var template = (Template)game.Assets.ReadText("<Object><InteractiveSpot size='4 4' reach='0' /><QuietZone /></Object>")!;
        var zone = template.Instantiate(null, bed.Object.Position with { Y = 0 }).Get<QuietZone>()!;
        TimeManager.get.CheatForceSetTime(12f / 24);
        game.StandAt(bed);
        Assert.Equal((EState.In, "Go to bed"), (zone.State, Hints(game)));

        GameStateManager.get.ChangeGameState(FreeRoamStates.Settings);
        Assert.Equal(EState.In, zone.State);
        foreach (var (way, state) in new[] { (20, EState.Out), (-20, EState.In) })
        {
            zone.Object.Position += new Vector3(way, 0, 0);
            game.Play(0.3f);
            Assert.Equal(state, zone.State);
        }
    }

    [Fact]
    public void A_seat_is_free_again_when_an_emotion_has_got_its_sitter_up()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var body = PlayerManager.get.CharacterBase!;
        game.Use("Sit down");
        game.PlayUntil(() => body.isAnchored, what: "Sitting down");
        var seat = body.currentPositionAnchor!;
        body.PlayEmotion(new DialogueEmotion(), 0.2f, 0, null);
        game.Play(0.5f);
        game.Press(Key.Space);
        game.Play(0.5f);
        Assert.False(seat.IsOccupied);
        game.Use("Sit down");
        game.PlayUntil(() => body.isAnchored, what: "Sitting down again");
    }

    [Fact]
    public void Whoever_has_the_seat_that_is_offered_does_not_fade_before_the_camera()
    {
        using var game = TestGame.StartAt(SceneType.Bar_Ancla, 21);
        PositionAnchor? taken = null;
        game.PlayUntil(() => (taken = game.Scenes.FindAll<PositionAnchor>().Find(IsTaken)) != null, atMost: 120, what: "A guest on a stool");
        var guest = taken!.Occupant!.GetInChildren<Skeleton>()!;
        Assert.False(guest.StaysSolid);
        game.StandAt(taken.Get<InteractiveSpot>()!);
        Assert.True(guest.StaysSolid);
        game.StandAt(game.Scenes.FindObject("Ancla_Exit")!.Get<InteractiveSpot>()!);
        Assert.False(guest.StaysSolid);

        static bool IsTaken(PositionAnchor seat) => seat is { IsSettled: true, IsOccupiedByRandNPC: true } && seat.Get<InteractiveSpot>() != null;
    }

    static int Count(PresenceID id) => DataManager.get.db.PresencesData.First(row => row.presence_viewed == id)?.num_viewed ?? 0;

    static string Hints(TestGame game) =>
        string.Join(
            ", ",
            game.Scenes.FindAll<UICommonShortcutsButton>()
                .Where(hint => hint.Object.GetInParents<UIShortcutsPopup>() != null)
                .Select(hint => hint.Object.GetInChildren<Label>()!.Text)
        );
}
