using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Input;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Characters;

/// <summary>How bodies get from one thing to the next.</summary>
public class MotionTests
{
    const float Frame = 1 / 30f;

    [Fact]
    public void Who_sits_down_turns_before_the_seat_and_lowers_themselves_and_gets_up_the_same_way()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var body = PlayerManager.get.CharacterBase!;
        var seat = game.Scenes.FindAll<PositionAnchor>().Find(anchor => anchor.sitsDown)!;
        var ahead = Vector3.Transform(Vector3.UnitZ, seat.GetRotation());
        PlayerManager.get.ThirdPersonCharacter!.Warp(seat.GetPosition() + ahead * 0.6f, seat.GetRotation() * ValueText.Turn(0, 180, 0));
        game.Play(0.5f);
        var skeleton = body.animator!.Skeleton!;

        PlayerManager.get.WarpToPositionAnchor(seat, applyAnchorPosition: true);
        Assert.Equal(["Grounded", "SitDown", "Sit"], Watch(() => !body.isAnchored));
        Assert.Equal(0, Vector3.Distance(seat.GetPosition(), body.Object.Position), 0.01f);
        Assert.InRange(skeleton.PositionOf(Bone.Head).Y, 0.8f, 1.1f);

        PlayerManager.get.RestoreFromPosAnchorToWalking();
        Assert.Equal(["Sit", "StandUp", "Grounded"], Watch(() => body.IsOnOrMovingToAnchor));
        Assert.InRange(Vector3.Dot(body.Object.Position - seat.GetPosition(), ahead), 0.3f, 0.7f);

        // Put elsewhere while sitting down, nobody is drawn back to the seat.
        PlayerManager.get.WarpToPositionAnchor(seat, applyAnchorPosition: true);
        game.Play(0.5f);
        body.RestorePositionAnchorImmediate();
        var elsewhere = seat.GetPosition() + ahead * 2;
        body.Object.Position = elsewhere;
        game.Play(1.5f);
        Assert.Equal(0, Vector3.Distance(elsewhere, body.Object.Position), 0.1f);

        // The states on the way. No head is as quick as 11 centimetres in a frame.
        List<string> Watch(Func<bool> isUnderWay)
        {
            var states = new List<string> { body.animator!.CurrentState };
            var before = skeleton.PositionOf(Bone.Head);
            for (int after = 0; after < 12; after = isUnderWay() ? 0 : after + 1)
            {
                game.Play(Frame);
                Assert.InRange(Vector3.Distance(before, skeleton.PositionOf(Bone.Head)), 0, 0.11f);
                before = skeleton.PositionOf(Bone.Head);
                if (states[^1] != body.animator.CurrentState)
                    states.Add(body.animator.CurrentState);
            }
            return states;
        }
    }

    [Fact]
    public void A_desk_chair_turns_to_whoever_sits_down_and_takes_them_to_the_desk()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var body = PlayerManager.get.CharacterBase!;
        var seat = game.Scenes.FindAll<SwivelSeat>().Single(chair => chair.Name == "WorkbenchPC").Get<PositionAnchor>()!;
        var desk = seat.GetRotation();
        Assert.True(game.StandAt(seat.Get<InteractiveSpot>()!));
        body.MoveToPositionAnchor(seat);
        game.PlayUntil(() => body.animator!.CurrentState == "SitDown");
        Assert.InRange(MathF.Abs(Quaternion.Dot(body.Object.Rotation, desk)), 0, 0.3f);
        Assert.InRange(((body.Object.Position - seat.GetPosition()) with { Y = 0 }).Length(), 0.3f, 0.36f);
        game.PlayUntil(() => body.isAnchored);
        game.Play(1);
        Assert.Equal("Work", body.animator!.CurrentState);
        Assert.Equal(1, MathF.Abs(Quaternion.Dot(body.Object.Rotation, desk)), 0.001f);
        Assert.Equal(0, Vector3.Distance(body.Object.Position, seat.GetPosition()), 0.01f);
    }

    [Fact]
    public void Whoever_sits_down_in_the_middle_of_a_gesture_stays_seated_when_it_ends()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var body = PlayerManager.get.CharacterBase!;
        var seat = game.Scenes.FindAll<SwivelSeat>().Single(chair => chair.Name == "WorkbenchPC").Get<PositionAnchor>()!;
        Assert.True(game.StandAt(seat.Get<InteractiveSpot>()!));
        body.PlayEmotion(game.Assets.Load<DialogueEmotion>("emotion_bow"), emotionDuration: 6, delayEmotion: 0, null);
        body.MoveToPositionAnchor(seat);
        game.Play(5.5f);
        Assert.True(body.isAnchored);
        game.Play(1);
        Assert.Null(body.currentEmotion);
        Assert.True(body.isAnchored);
        Assert.Equal("Work", body.animator!.CurrentState);
        Assert.Equal(0, Vector3.Distance(body.Object.Position, seat.GetPosition()), 0.01f);
    }

    [Fact]
    public void In_the_morning_one_wakes_in_bed_and_gets_out_on_the_free_side()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.GoToBed();
        game.ReadSummary();
        game.PlayUntil(() => !UILoading.IsActive && GameStateManager.get.currentState is GameStateWakeUp);
        var body = PlayerManager.get.CharacterBase!;
        Assert.Equal("Sleep", body.animator!.CurrentState);
        Assert.InRange(body.Object.Position.Y, 0.4f, 0.6f);
        var states = new List<string>();
        for (game.Play(Frame); GameStateManager.get.currentState is GameStateWakeUp; game.Play(Frame))
            if (!states.Contains(body.animator.CurrentState))
                states.Add(body.animator.CurrentState);
        Assert.Equal(["Sleep", "WakeUp", "Sit", "StandUp"], states);
        Assert.Equal(0, body.Object.Position.Y, 0.01f);
        game.Play(0.3f);
        Assert.False(game.Shows("Go to bed"));
        TimeManager.get.TimeLeap(0.5f);
        game.Play(0.3f);
        Assert.True(game.Shows("Go to bed"));
        var start = body.Object.Position;
        game.Hold(Key.A, 1);
        Assert.True(Vector3.Distance(start, body.Object.Position) > 0.5f);
    }

    [Fact]
    public void Whoever_is_stopped_in_a_run_takes_a_last_step_and_the_arms_swing_out()
    {
        using var game = TestGame.Start("Scenes/Street_CityCenter");
        var body = PlayerManager.get.CharacterBase!;
        var skeleton = body.animator!.Skeleton!;
        body.animator.SetFloat("Forward", 1);
        body.thirdPersonCharacter!.Enabled = false;
        game.Play(1);
        Vector3 Foot() => skeleton.PlaceOf(Bone.LFoot);
        Quaternion Elbow() => Quaternion.Conjugate(skeleton.TurnOf(Bone.LUpperArm)) * skeleton.TurnOf(Bone.LForearm);
        var (foot, elbow) = (Foot(), Elbow());
        body.thirdPersonCharacter.StopMovement();
        for (int frame = 0; frame < 20; frame++)
        {
            game.Play(Frame);
            Assert.InRange(Vector3.Distance(foot, Foot()), 0, 0.12f);
            Assert.InRange(2 * MathF.Acos(MathF.Min(1, MathF.Abs(Quaternion.Dot(elbow, Elbow())))), 0, float.DegreesToRadians(25));
            (foot, elbow) = (Foot(), Elbow());
        }
        Assert.Equal(skeleton.Measures.Ankle, foot.Y, 0.01f);
    }

    [Fact]
    public void Whoever_lets_go_of_the_key_stops_on_their_feet_and_does_not_slide()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityPort, 11);
        var body = PlayerManager.get.CharacterBase!;
        var skeleton = body.animator!.Skeleton!;
        game.Hold(Key.D, 2);
        var start = body.Object.Position;
        game.Play(0.1f);
        float slid = 0,
            onGround = skeleton.Measures.Ankle + 0.01f;
        for (int frame = 0; frame < 15; frame++)
        {
            Vector3 left = skeleton.PositionOf(Bone.LFoot),
                right = skeleton.PositionOf(Bone.RFoot);
            game.Play(Frame);
            foreach (var (before, now) in ((Vector3, Vector3)[])[(left, skeleton.PositionOf(Bone.LFoot)), (right, skeleton.PositionOf(Bone.RFoot))])
                if (MathF.Max(before.Y, now.Y) < body.Object.Position.Y + onGround)
                    slid += Vector3.Distance(before, now);
        }
        Assert.InRange(slid, 0, 0.05f);
        Assert.InRange(Vector3.Distance(start, body.Object.Position), 0.3f, 0.8f);
        var end = body.Object.Position;
        game.Play(0.5f);
        Assert.Equal(0, Vector3.Distance(end, body.Object.Position), 0.01f);
    }

    [Fact]
    public void A_gift_goes_from_hand_to_hand_and_is_looked_at()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityCenter, 12);
        var (player, other) = (PlayerManager.get, TestGame.Person(ClipcasterID.Reme).CharBase);
        game.StandBefore(other.Object);
        DataManager.get.db.Inventory.AddItem(new ItemID("item_food_sandwich"));
        player.EquipItem(DataManager.get.db.Inventory.GetSlot(new ItemID("item_food_sandwich"), InventorySpace.Bag)!.LoadItem()!);
        player.CharacterBase!.GiftItem(ClipcasterID.Reme, null);
        Vector3 last = default;
        while (player.HooksManager!.EquippedItemInstance.OrNull() is { } held)
        {
            last = held.Position;
            game.Play(Frame);
        }
        // Held out half of the way, and taken right there.
        Assert.InRange(Vector3.Distance(last, player.Player!.Position + Vector3.UnitY), 0.4f, 0.7f);
        Assert.InRange(Vector3.Distance(last, other.hooksManager!.EquippedItemInstance!.Position), 0, 0.15f);
        game.Play(0.7f);
        Assert.Equal(other.hooksManager.EquippedItemInstance, other.ikControl!.GetTargetLookAt());
        game.Play(0.5f);
        Assert.False(other.hooksManager.HasItemEquipped);
    }
}
