using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Animation;

/// <summary>
/// The bones of a body. Bones that others attach things to are objects below this one, found by their names
/// ("Bip001 Head"); the rest are numbers, so that a crowd stays cheap.
/// </summary>
public sealed partial class Skeleton : Component
{
    static readonly Bone[] attachable = [Bone.Pelvis, Bone.Spine2, Bone.Head, Bone.LHand, Bone.RHand, Bone.LFoot, Bone.RFoot];
    static readonly Rig usual = new();

    /// <summary>How much of its width and depth a skirt loses between thighs and seat.</summary>
    static readonly Vector3 skirtOnSeat = new(0.18f, 0, 0.6f);

    /// <summary>How much of their depth a skirt, and whatever is worn around the trunk, lose under whoever lies on their back.</summary>
    const float SkirtOnBack = 0.5f,
        TrunkOnBack = 0.14f;

    static readonly Vector3 EyesAboveHead = new(0, 0.1f, 0);

    readonly Vector3[] places = new Vector3[BoneNames.Count];
    readonly Quaternion[] turns = new Quaternion[BoneNames.Count];
    readonly Matrix4x4[] palette = new Matrix4x4[BoneNames.Count];
    readonly List<(Bone Bone, SceneObject Object)> attached = [];
    HairSwing hair;
    BodyLean lean;
    StairSteps steps;
    BodyLife? life;
    float sitting;
    bool paletteIsOld = true;

    [Authored]
    public Rig? Rig { get; set; }

    /// <summary>Width, height and depth of the head with all that is on it, 1 for the usual one.</summary>
    public Vector3 HeadBuild { get; set; } = Vector3.One;

    public Rig Measures => Rig ?? usual;

    /// <summary>Whether the body shows in some picture. Renderers keep it up to date; without them it counts as seen.</summary>
    public bool IsSeen { get; set; } = true;

    /// <summary>Counts up with every pose taken.</summary>
    public int Poses { get; private set; }

    /// <summary>From the rest pose to the present one, in the space of this object, by <see cref="Bone"/>.</summary>
    public ReadOnlySpan<Matrix4x4> Palette
    {
        get
        {
            if (paletteIsOld)
                FillPalette();
            return palette;
        }
    }

    internal BodyGoals Goals { get; } = new();

    /// <summary>Place of a bone in the space of this object.</summary>
    public Vector3 PlaceOf(Bone bone) => places[(int)bone];

    public Quaternion TurnOf(Bone bone) => turns[(int)bone];

    public Vector3 PositionOf(Bone bone) => Object.ToWorld(places[(int)bone]);

    /// <summary>The object that follows a bone, made when first asked for.</summary>
    public SceneObject ObjectOf(Bone bone)
    {
        foreach (var (known, item) in attached)
            if (known == bone && item.Exists())
                return item;
        string name = BoneNames.NameOf(bone);
        var found = Object.Find(name) ?? new SceneObject(name, Object) { Layer = Object.Layer };
        attached.Add((bone, found));
        Follow(bone, found);
        return found;
    }

    /// <summary>Takes a pose of <see cref="BodyPose"/>, bent towards the goals of this frame.</summary>
    public void Take(ReadOnlySpan<float> pose, float seconds)
    {
        Span<float> leaning = stackalloc float[BodyPose.Size];
        pose.CopyTo(leaning);
        (life ??= new(Object)).Apply(leaning, seconds);
        lean.Apply(leaning, Object, seconds);
        steps.Apply(leaning, Object, seconds);
        var solver = new BodySolver(Measures, places, turns);
        solver.Trunk(leaning, Goals, Object);
        for (int side = 0; side < 2; side++)
        {
            solver.Leg(leaning, side, Goals);
            solver.Arm(leaning, side, Goals, Object, seconds > BodyLife.Absence ? 0 : seconds);
        }
        sitting = solver.Lap();
        hair.Follow(places, turns, Object, seconds);
        face.OrNull()?.LookTowards(Goals.EyesWeight > 0 ? SeenFromHead(Goals.EyesPoint) : null);
        paletteIsOld = true;
        Poses++;
        foreach (var (bone, item) in attached)
            if (item.Exists())
                Follow(bone, item);
    }

    protected override void WhenCreated()
    {
        Take(BodyPose.Standing, 0);
        foreach (var bone in attachable)
            ObjectOf(bone);
    }

    Vector3 SeenFromHead(Vector3 point) =>
        Vector3.Transform(Object.ToLocal(point) - places[(int)Bone.Head] - EyesAboveHead, Quaternion.Conjugate(turns[(int)Bone.Head]));

    void Follow(Bone bone, SceneObject item)
    {
        item.LocalPosition = places[(int)bone];
        item.LocalRotation = turns[(int)bone];
    }

    void FillPalette()
    {
        // Clothes are modelled on the usual body; the palette stretches them to this one.
        var cut = usual.Rest;
        var builds = Measures.Builds;
        float lying = Math.Max(0, Vector3.Transform(Vector3.UnitZ, turns[(int)Bone.Pelvis]).Y);
        for (int i = 0; i < palette.Length; i++)
        {
            var matrix = Matrix4x4.CreateFromQuaternion(turns[i]);
            var build = builds[i];
            if ((Bone)i is Bone.Skirt or Bone.LSkirt or Bone.RSkirt or Bone.Train or Bone.LTrain or Bone.RTrain)
                build *= Vector3.One - skirtOnSeat * sitting - Vector3.UnitZ * (SkirtOnBack * lying);
            else if ((Bone)i is Bone.Pelvis or Bone.Hem or Bone.Spine or Bone.Spine1)
                build.Z *= 1 - TrunkOnBack * lying;
            if ((Bone)i is Bone.Head or Bone.Hair)
                build *= HeadBuild;
            if (build != Vector3.One)
                matrix = Matrix4x4.CreateScale(build) * matrix;
            matrix.Translation = places[i] - Vector3.TransformNormal(cut[i], matrix);
            palette[i] = matrix;
        }
        paletteIsOld = false;
    }
}
