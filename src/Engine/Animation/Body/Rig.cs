/*
 * Turns a few authored measures into two tables indexed by Bone: where each bone begins at rest,
 * and how its surroundings are scaled. Each table is made when first read and then kept, so
 * measures must be set before that. Positions have y up from the ground, z forwards and x positive
 * on the left.
 */
using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Animation;

/// <summary>Measures of a body, in metres. Clothes are cut for the same measures.</summary>
public sealed class Rig : DataAsset
{
    Vector3[]? rest,
        builds;

    /// <summary>
    /// Height of the pelvis, from which trunk and arms are measured. It is not tied to the legs,
    /// whose default lengths add up to 0.78, 2 cm below it.
    /// </summary>
    [Authored]
    public float Hips { get; set; } = 0.80f;

    [Authored]
    public float HipJoint { get; set; } = 0.078f;

    [Authored]
    public float Thigh { get; set; } = 0.37f;

    [Authored]
    public float Calf { get; set; } = 0.325f;

    [Authored]
    public float Ankle { get; set; } = 0.085f;

    [Authored]
    public float Shoulder { get; set; } = 0.14f;

    [Authored]
    public float UpperArm { get; set; } = 0.225f;

    [Authored]
    public float Forearm { get; set; } = 0.215f;

    /// <summary>Width and depth of the trunk from below, 1 for the usual build.</summary>
    [Authored]
    public Vector2 HipsBuild { get; set; } = Vector2.One;

    [Authored]
    public Vector2 WaistBuild { get; set; } = Vector2.One;

    [Authored]
    public Vector2 ChestBuild { get; set; } = Vector2.One;

    /// <summary>Thickness of arms and legs.</summary>
    [Authored]
    public Vector2 LimbBuild { get; set; } = Vector2.One;

    /// <summary>How much wider, longer and deeper than usual each bone's surroundings are.</summary>
    internal ReadOnlySpan<Vector3> Builds => builds ??= MakeBuilds();

    /// <summary>Where each bone begins while the body stands straight with its arms down.</summary>
    public ReadOnlySpan<Vector3> Rest => rest ??= MakeRest();

    public Vector3 RestOf(Bone bone) => Rest[(int)bone];

    Vector3[] MakeRest()
    {
        var at = new Vector3[BoneNames.Count];
        at[(int)Bone.Pelvis] = new(0, Hips, 0);
        at[(int)Bone.Spine] = new(0, Hips + 0.07f, 0);
        at[(int)Bone.Spine1] = new(0, Hips + 0.17f, 0);
        at[(int)Bone.Spine2] = new(0, Hips + 0.27f, 0);
        at[(int)Bone.Neck] = new(0, Hips + 0.40f, -0.008f);
        at[(int)Bone.Head] = new(0, Hips + 0.465f, 0);
        at[(int)Bone.Hair] = new(0, Hips + 0.64f, -0.15f);
        at[(int)Bone.Hem] = at[(int)Bone.Pelvis];
        at[(int)Bone.Skirt] = new(0, Hips, 0.015f);
        at[(int)Bone.Train] = new(0, Ankle + Calf, 0.015f);
        for (int side = 0; side < 2; side++)
        {
            int sign = side == 0 ? 1 : -1;
            Put(Bone.LClavicle, 0.05f, Hips + 0.35f, 0);
            Put(Bone.LUpperArm, Shoulder, Hips + 0.332f, -0.004f);
            // Arms hang straight down, each length taken off the shoulder's height: by default
            // 1.132 at the shoulder, 0.907 at the elbow, 0.692 at the wrist.
            Put(Bone.LForearm, Shoulder, Hips + 0.332f - UpperArm, -0.004f);
            Put(Bone.LHand, Shoulder, Hips + 0.332f - UpperArm - Forearm, -0.004f);
            Put(Bone.LFingers, Shoulder, Hips + 0.332f - UpperArm - Forearm - 0.045f, -0.004f);
            Put(Bone.LThumb, Shoulder, Hips + 0.332f - UpperArm - Forearm - 0.018f, 0.018f);
            // Legs are stacked up from the ground, so a longer calf raises knee and thigh but not
            // the pelvis.
            Put(Bone.LThigh, HipJoint, Ankle + Calf + Thigh, 0);
            Put(Bone.LSkirt, HipJoint, Ankle + Calf + Thigh, 0.015f);
            Put(Bone.LTrain, HipJoint, Ankle + Calf, 0.015f);
            Put(Bone.LCalf, HipJoint, Ankle + Calf, 0);
            Put(Bone.LFoot, HipJoint, Ankle, 0);
            Put(Bone.LToe, HipJoint, 0.02f, 0.085f);

            // The right side follows the left in the same order, SideSize places on, so LHand
            // leads to RHand; only x changes its sign.
            void Put(Bone bone, float x, float y, float z) => at[(int)bone + side * BoneNames.SideSize] = new(sign * x, y, z);
        }
        return at;
    }

    Vector3[] MakeBuilds()
    {
        // A fresh rig supplies the default lengths as the usual ones: an UpperArm of 0.27 against
        // 0.225 gives 1.2. Changing a default therefore changes these ratios too.
        var usual = new Rig();
        var all = new Vector3[BoneNames.Count];
        // Bones not set below, such as head, hands and feet, keep a scale of 1.
        Array.Fill(all, Vector3.One);
        all[(int)Bone.Pelvis] = all[(int)Bone.Hem] = all[(int)Bone.Skirt] = all[(int)Bone.Train] = new(HipsBuild.X, 1, HipsBuild.Y);
        all[(int)Bone.Spine] = all[(int)Bone.Spine1] = new(WaistBuild.X, 1, WaistBuild.Y);
        all[(int)Bone.Spine2] = new(ChestBuild.X, 1, ChestBuild.Y);
        for (int side = 0; side <= BoneNames.SideSize; side += BoneNames.SideSize)
        {
            // One number thickens the arm in both width and depth, while the middle one stretches
            // it along its length.
            all[(int)Bone.LUpperArm + side] = new(LimbBuild.X, UpperArm / usual.UpperArm, LimbBuild.X);
            all[(int)Bone.LForearm + side] = new(LimbBuild.X, Forearm / usual.Forearm, LimbBuild.X);
            all[(int)Bone.LThigh + side] = new(LimbBuild.Y, Thigh / usual.Thigh, LimbBuild.Y);
            all[(int)Bone.LSkirt + side] = all[(int)Bone.LTrain + side] = all[(int)Bone.Pelvis];
            all[(int)Bone.LCalf + side] = new(LimbBuild.Y, Calf / usual.Calf, LimbBuild.Y);
        }
        return all;
    }
}
