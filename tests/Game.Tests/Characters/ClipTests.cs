using System.Numerics;
using Clipcaster.Engine.Animation;

namespace Clipcaster.Game.Tests.Characters;

/// <summary>Watches every clip frame by frame, for what the eye only sees as a twitch.</summary>
public class ClipTests
{
    const float Frame = 1 / 30f,
        LargestSeam = 0.002f,
        LargestTurn = 25;

    static readonly (Bone Bone, Bone Parent)[] joints =
    [
        (Bone.Spine, Bone.Pelvis),
        (Bone.Spine2, Bone.Spine1),
        (Bone.Head, Bone.Neck),
        (Bone.LUpperArm, Bone.LClavicle),
        (Bone.LForearm, Bone.LUpperArm),
        (Bone.LHand, Bone.LForearm),
        (Bone.LThigh, Bone.Pelvis),
        (Bone.LCalf, Bone.LThigh),
        (Bone.LFoot, Bone.LCalf),
        (Bone.RUpperArm, Bone.RClavicle),
        (Bone.RForearm, Bone.RUpperArm),
        (Bone.RHand, Bone.RForearm),
        (Bone.RThigh, Bone.Pelvis),
        (Bone.RCalf, Bone.RThigh),
        (Bone.RFoot, Bone.RCalf),
    ];

    [Fact]
    public void No_loop_jumps_at_its_seam_and_no_joint_flips()
    {
        using var game = TestGame.Empty();
        var body = new SceneObject("Dummy").Add<Skeleton>();
        var clips = game.Assets.LoadAll<AnimationClip>("Animations").Where(clip => clip.HasPoses).ToList();
        Assert.NotEmpty(clips);
        Assert.Equal("", string.Join("\n", clips.SelectMany(clip => FindJerks(body, clip))));
    }

    static IEnumerable<string> FindJerks(Skeleton body, AnimationClip clip)
    {
        if (clip.Loop)
        {
            Vector3[] end = Pose(0.99999f, body.PlaceOf),
                start = Pose(0, body.PlaceOf);
            var (seam, at) = Enum.GetValues<Bone>().Max(bone => (Vector3.Distance(start[(int)bone], end[(int)bone]), bone));
            if (seam > LargestSeam)
                yield return $"{clip.Name}: {at} jumps by {seam * 1000:0} mm at the seam.";
        }
        int frames = (int)MathF.Ceiling(clip.Length / Frame);
        var before = Pose(0, body.TurnOf);
        var worst = (Turn: 0f, Joint: Bone.Pelvis, Time: 0f);
        for (int frame = 1; frame <= frames; frame++)
        {
            var now = Pose(MathF.Min(frame * Frame / clip.Length, 0.99999f), body.TurnOf);
            foreach (var (bone, parent) in joints)
                // A runner's legs really are as quick as that.
                if (
                    (clip.Gait == null || bone is < Bone.LThigh or (> Bone.LToe and < Bone.RThigh))
                    && Angle(InParent(before, bone, parent), InParent(now, bone, parent)) is var turn
                    && turn > worst.Turn
                )
                    worst = (turn, bone, frame * Frame);
            before = now;
        }
        if (worst.Turn > LargestTurn)
            yield return $"{clip.Name}: {worst.Joint} turns by {worst.Turn:0} degrees in the frame at {worst.Time:0.00} s.";

        T[] Pose<T>(float share, Func<Bone, T> read)
        {
            var pose = new float[BodyPose.Size];
            clip.AddPose(share, 1, pose);
            body.Take(pose, 0);
            return [.. Enum.GetValues<Bone>().Select(read)];
        }
    }

    static Quaternion InParent(Quaternion[] turns, Bone bone, Bone parent) => Quaternion.Conjugate(turns[(int)parent]) * turns[(int)bone];

    static float Angle(Quaternion a, Quaternion b) => float.RadiansToDegrees(2 * MathF.Acos(MathF.Min(1, MathF.Abs(Quaternion.Dot(a, b)))));
}
