/*
 * Checks the animator through what can be seen from outside: where bones and objects are, which
 * state is current and which methods were called. Each test starts its own host with the same
 * small set of clips and controllers, sets parameters or plays states, and lets time pass in
 * steps. Small components take the part of game code: one is moved and called by clips, one
 * decides where a walking body stands, and one gives hands and eyes a goal.
 */
using System.Globalization;
using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Tests.Animation;

/// <summary>
/// Clips reach these members by name ("Lamp.Glow", "Lamp.size", "Say", "Count"), so a new name here
/// needs the same change in Content.
/// </summary>
public sealed class Lamp : Component
{
    [Authored]
    public float Glow { get; set; } = 0.5f;

    /// <summary>
    /// Private on purpose of the test: a track moves it by its field name, and Size only lets the
    /// test read it.
    /// </summary>
    [Authored]
    Vector2 size = Vector2.One;

    public Vector2 Size => size;
    public List<string> Heard { get; } = [];

    public void Say(string text) => Heard.Add(text);

    public void Count(int number) => Heard.Add(number.ToString(CultureInfo.InvariantCulture));
}

public class AnimatorTests
{
    /// <summary>
    /// The tests calculate with these numbers: Walk covers 1.2 metres in its one second, Show has
    /// its last keys at 0.4 seconds, and Wave and Bow are both a second long. Wave and AtTable have
    /// no state of their own in Body; being listed in its clips is enough to play them by name.
    /// </summary>
    const string Content = """
        <Assets>
          <AnimationClip name="Idle" length="2" loop="true"><Keys><PoseKey at="0" head="0 0 0" /></Keys></AnimationClip>
          <AnimationClip name="Walk" length="1" loop="true">
            <Gait stride="1.2" /><Events><ClipEvent at="0" call="Say" text="left" /><ClipEvent at="0.5" call="Say" text="right" /></Events>
          </AnimationClip>
          <AnimationClip name="Wave" length="1"><Keys><PoseKey at="0.5" handR="0.3 1.4 0.1" /></Keys></AnimationClip>
          <AnimationClip name="AtTable" length="2"><Keys><PoseKey at="0" handL="0.1 0.9 0.3" handR="0.1 0.9 0.3" stillR="1" spine="20 0 0" /></Keys></AnimationClip>
          <AnimationClip name="Bow" length="1"><Keys><PoseKey at="0" spine="40 0 0" /></Keys></AnimationClip>
          <AnimationClip name="Show">
            <Tracks>
              <FieldTrack field="Lamp.Glow"><FieldKey at="0.4" value="1" ease="Linear" /></FieldTrack>
              <FieldTrack field="Lamp.size"><FieldKey at="0" value="0 0" /><FieldKey at="0.4" value="2 4" /></FieldTrack>
              <FieldTrack target="Card" field="position"><FieldKey at="0.4" value="0 3 0" /></FieldTrack>
            </Tracks>
            <Events><ClipEvent at="0.4" call="Count" number="7" /></Events>
          </AnimationClip>
          <AnimationClip name="Hidden" length="0.1" />
          <AnimatorController name="Body" start="Grounded" clips="Wave, AtTable">
            <AnimatorState name="Grounded" blend="Forward"><Motion clip="Idle" at="0" /><Motion clip="Walk" at="1" /></AnimatorState>
            <AnimatorLayer name="Arms" parts="Arms"><AnimatorState name="Greet" clip="Wave" /></AnimatorLayer>
          </AnimatorController>
          <OverrideController name="Polite" of="Body"><ClipReplacement clip="Wave" by="Bow" /></OverrideController>
          <AnimatorController name="Panel" start="Hidden" clips="Hidden, Show">
            <AnimatorTransition to="Show" when="show" fade="0" /><AnimatorTransition to="Hidden" when="!open, after" fade="0" />
          </AnimatorController>
        </Assets>
        """;

    static TestHost Start() => TestHost.Start(("Motion.xml", Content));

    /// <summary>
    /// Nothing here sets the position or the heading, so a body starts at the origin and walks
    /// along +Z. The Lamp is there to hear the footsteps that Walk calls out.
    /// </summary>
    static Animator Body(TestHost host, string controller = "Body")
    {
        var item = new SceneObject("Hero");
        item.Add<Lamp>();
        item.Add<Skeleton>();
        var animator = item.Add<Animator>();
        animator.Controller = host.Assets.Load<AnimatorController>(controller);
        return animator;
    }

    [Fact]
    public void Walking_carries_the_body_and_soles_on_the_ground_stay_where_they_are()
    {
        using var host = Start();
        var animator = Body(host);
        host.Steps(5);
        Assert.Equal(Vector3.Zero, animator.Object.Position);
        animator.SetFloat("Forward", 1);
        host.Steps(60, 1f / 60);
        // Sixty steps are one second, and so one stride of 1.2 metres.
        Assert.Equal(1.2f, animator.Object.Position.Z, 0.01f);

        animator.SetFloat("Forward", 0.5f);
        float slid = 0;
        var before = Vector3.Zero;
        // The second second of walking; over both, each foot is expected to be called out twice.
        for (int i = 0; i < 60; i++)
        {
            host.Step(1f / 60);
            var foot = animator.Skeleton!.PositionOf(Bone.LToe);
            // Counts only if the toe was on the ground in both frames; the first has none before
            // it to compare with. At full pace the body moves 20 millimetres in a frame, so a
            // limit of 4 tells a planted foot from one that is dragged along.
            if (i > 0 && foot.Y < 0.021f && before.Y < 0.021f)
                slid = Math.Max(slid, Math.Abs(foot.Z - before.Z));
            before = foot;
        }
        Assert.InRange(slid, 0, 0.004f);
        // Which foot is first is up to the body.
        Assert.Contains(string.Join(" ", animator.Get<Lamp>()!.Heard), (string[])["left right left right", "right left right left"]);
    }

    /// <summary>
    /// The flight rises towards -Z. The first case starts a metre in and turns round to climb, the
    /// second starts 8 metres in and walks down. In 260 frames a body covers about 5.2 metres, so
    /// both stay on the flight's 40 * 0.25 = 10 metres.
    /// </summary>
    [Theory]
    [InlineData(1, 180)]
    [InlineData(8, 0)]
    public void On_stairs_soles_come_down_on_the_steps_and_not_through_them(float from, float facing)
    {
        using var host = Start();
        var animator = Body(host);
        new SceneObject("Flight").Add(new Stairs { Steps = 40, Step = new(1, Climber.Rise, Climber.Depth) });
        animator.Object.Add<Climber>();
        (animator.Object.Position, animator.Object.Yaw) = (new(0, from / Climber.Depth * Climber.Rise, -from), facing);
        animator.SetFloat("Forward", 1);
        host.Steps(20, 1f / 60);
        int standing = 0;
        for (int i = 0; i < 240; i++)
        {
            host.Step(1f / 60);
            foreach (var bone in (Bone[])[Bone.LToe, Bone.RToe])
            {
                var toe = animator.Skeleton!.PositionOf(bone);
                // Height over the step below the toe. At z = -1.1 that is 4.4 depths in, so the
                // fifth step, whose top is at 1 metre.
                float above = toe.Y - (MathF.Floor(-toe.Z / Climber.Depth) + 1) * Climber.Rise;
                Assert.True(above > -0.02f, $"{bone} is {-above} metres within a step.");
                standing += above < 0.025f ? 1 : 0;
            }
        }
        // Two feet in 240 frames make 480 looks, of which more than a quarter must find a sole on
        // a step. Without this, feet that float above the stairs would pass.
        Assert.True(standing > 120, $"Only {standing} times there was a foot on a step.");
    }

    [Fact]
    public void States_fade_return_and_can_be_replaced()
    {
        using var host = Start();
        var animator = Body(host);
        animator.CrossFade("Wave", 0.2f);
        host.Steps(3);
        // During a fade the current state is still the old one; the new name shows once the fade
        // is over.
        Assert.Equal(("Grounded", true), (animator.CurrentState, animator.IsInTransition()));
        host.Steps(12);
        Assert.Equal(("Wave", false), (animator.CurrentState, animator.IsInTransition()));
        Assert.True(animator.Skeleton!.PlaceOf(Bone.RHand).Y > 1.3f);
        // Wave does not loop, so when it ends the controller goes back to its start state by
        // itself.
        host.Steps(30);
        Assert.Equal("Grounded", animator.CurrentState);

        animator.Play("Greet");
        // Greet belongs to the layer for the arms, so it lifts the hand while the state of the
        // whole body stays.
        Assert.Equal("Grounded", animator.CurrentState);
        host.Steps(15);
        Assert.True(animator.Skeleton.PlaceOf(Bone.RHand).Y > 1.3f);
        host.Steps(30);
        Assert.True(animator.Skeleton.PlaceOf(Bone.RHand).Y < 0.8f);

        animator.Controller = host.Assets.Load<AnimatorController>("Polite");
        animator.Play("Wave");
        host.Steps(1);
        // The state is still asked for as Wave; only the clip behind it is another.
        Assert.Equal(["Bow"], animator.CurrentClips);
        Assert.Equal(1, animator.LengthOf("Wave"));
    }

    [Fact]
    public void Arms_come_late_and_swing_past_but_a_hand_on_a_table_lies_still()
    {
        using var host = Start();
        var animator = Body(host);
        var body = animator.Skeleton!;
        host.Steps(30, 1f / 30);
        var hanging = body.PlaceOf(Bone.LHand);
        animator.Play("AtTable");
        host.Steps(1, 1f / 30);
        // After one frame the hand must have set off, but must not have jumped to the table.
        Assert.InRange(Vector3.Distance(body.PlaceOf(Bone.LHand), hanging), 0.01f, 0.15f);
        float farthest = 0;
        var still = Vector3.Zero;
        for (int frame = 0; frame < 30; frame++)
        {
            host.Step(1f / 30);
            farthest = MathF.Max(farthest, Vector3.Distance(hanging, body.PlaceOf(Bone.LHand)));
            // It has to get there first: no arm is quicker than 24 degrees in a frame.
            if (frame < 6)
                still = body.PlaceOf(Bone.RHand);
            // In the first six frames the hand is compared with itself, which passes. From then on
            // it has to stay within a millimetre of where it was in the sixth.
            Assert.Equal(0, Vector3.Distance(still, body.PlaceOf(Bone.RHand)), 0.001f);
        }
        // The left hand has to have been at least 5 millimetres farther out than where it ends,
        // which shows that it swung past and came back. It lacks the still mark that the right
        // hand has in the clip.
        Assert.InRange(farthest, Vector3.Distance(hanging, body.PlaceOf(Bone.LHand)) + 0.005f, 1);
    }

    [Fact]
    public void Two_who_stand_side_by_side_are_no_twins()
    {
        using var host = Start();
        Skeleton one = Body(host).Skeleton!,
            other = Body(host).Skeleton!;
        float moved = 0,
            apart = 0;
        var first = one.TurnOf(Bone.Head);
        for (int frame = 0; frame < 90; frame++)
        {
            host.Step(1f / 30);
            // The distance between two directions of length 1, where 0.01 is a little over half a
            // degree. One sum shows that the head moves at all, the other that the two do not move
            // alike.
            moved = MathF.Max(moved, Vector3.Distance(Ahead(one.TurnOf(Bone.Head)), Ahead(first)));
            apart = MathF.Max(apart, Vector3.Distance(Ahead(one.TurnOf(Bone.Head)), Ahead(other.TurnOf(Bone.Head))));
        }
        Assert.True(moved > 0.01f && apart > 0.01f, $"{moved} {apart}");

        static Vector3 Ahead(Quaternion turn) => Vector3.Transform(Vector3.UnitZ, turn);
    }

    [Fact]
    public void A_panel_moves_fields_from_where_they_are_and_calls_operations()
    {
        using var host = Start();
        var item = new SceneObject("Panel");
        var card = new SceneObject("Card", item);
        var lamp = item.Add<Lamp>();
        var animator = item.Add<Animator>();
        animator.Controller = host.Assets.Load<AnimatorController>("Panel");
        host.Steps(2);
        animator.SetTrigger("show");
        host.Step(0.001f);
        Assert.Equal("Show", animator.CurrentState);
        // A trigger is used up by the transition that it sets off.
        Assert.False(animator.GetBool("show"));
        host.Step(0.2f);
        // Glow has no key at 0, so it starts from the 0.5 it had: halfway to the key at 0.4 it is
        // 0.75. The size does have one and goes from (0, 0) to (2, 4), whatever it was before.
        Assert.Equal(0.75f, lamp.Glow, 0.01f);
        Assert.Equal(new Vector2(1, 2), lamp.Size);
        // Now at 0.45 seconds, past the last keys: the values stay at their ends and the event at
        // 0.4 has been called once.
        host.Step(0.25f);
        Assert.Equal((1, 3), (lamp.Glow, card.LocalPosition.Y));
        Assert.Equal(["7"], lamp.Heard);
    }

    [Fact]
    public void Hands_reach_their_goal_and_things_hang_on_bones()
    {
        using var host = Start();
        var animator = Body(host);
        var goals = animator.Object.Add<Reach>();
        animator.Object.Position = new Vector3(3, 0, 2);
        animator.Object.Yaw = 90;
        // Worked out after the body is placed and turned, since the point is given relative to it.
        goals.Goal = animator.Object.ToWorld(new Vector3(-0.2f, 1.2f, 0.3f));
        host.Steps(20);
        Assert.Equal(0, Vector3.Distance(goals.Goal, animator.Object.Find("Bip001 R Hand")!.Position), 0.001f);
        Assert.Equal("Bip001 Spine2", BoneNames.NameOf(Bone.Spine2));
        Assert.NotNull(animator.Object.Find("Bip001 Pelvis"));
        // It looks along +X; the point looked at lies towards +Z, to its right.
        Assert.True(Vector3.Transform(Vector3.UnitZ, animator.Skeleton!.TurnOf(Bone.Head)).X < -0.5f);
    }

    /// <summary>Walks the slope of a flight of stairs.</summary>
    public sealed class Climber : Component, IRootMotion
    {
        /// <summary>
        /// The flight in the test is built from the same two numbers, so its slope and the body's
        /// path agree.
        /// </summary>
        public const float Rise = 0.2f,
            Depth = 0.25f;

        /// <summary>
        /// Keeps X and Z from the animation and sets the height on a straight slope through the
        /// middle of the steps' edges: at z = -1 it is 0.8 + 0.1 = 0.9, between the steps at 0.8
        /// and 1.
        /// </summary>
        public void WhenBodyMoved(Animator animator) => Object.Position = animator.RootPosition with { Y = -animator.RootPosition.Z / Depth * Rise + Rise / 2 };
    }

    public sealed class Reach : Component, IBodyGoals
    {
        public Vector3 Goal { get; set; }

        public void WhenPosing(Animator animator)
        {
            animator.SetHandGoal(BodySide.Right, Goal);
            // The offset is along the world's axes and does not turn with the body.
            animator.LookAt(Object.Position + new Vector3(0, 1.4f, 5), 1);
        }
    }
}
