using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Animation;

/// <summary>Measures of a body, in metres. Clothes are cut for the same measures.</summary>
public sealed class Rig : DataAsset
{
    Vector3[]? rest;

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

    /// <summary>Where each bone begins while the body stands straight with its arms down.</summary>
    public ReadOnlySpan<Vector3> Rest => rest ??= MakeRest();

    public Vector3 RestOf(Bone bone) => Rest[(int)bone];

    Vector3[] MakeRest()
    {
        var at = new Vector3[Bones.Count];
        at[(int)Bone.Pelvis] = new(0, Hips, 0);
        at[(int)Bone.Spine] = new(0, Hips + 0.07f, 0);
        at[(int)Bone.Spine1] = new(0, Hips + 0.17f, 0);
        at[(int)Bone.Spine2] = new(0, Hips + 0.27f, 0);
        at[(int)Bone.Neck] = new(0, Hips + 0.40f, -0.008f);
        at[(int)Bone.Head] = new(0, Hips + 0.465f, 0);
        at[(int)Bone.Hair] = new(0, Hips + 0.64f, -0.15f);
        for (int side = 0; side < 2; side++)
        {
            int sign = side == 0 ? 1 : -1;
            Put(Bone.LClavicle, 0.05f, Hips + 0.35f, 0);
            Put(Bone.LUpperArm, Shoulder, Hips + 0.332f, -0.004f);
            Put(Bone.LForearm, Shoulder, Hips + 0.332f - UpperArm, -0.004f);
            Put(Bone.LHand, Shoulder, Hips + 0.332f - UpperArm - Forearm, -0.004f);
            Put(Bone.LFingers, Shoulder, Hips + 0.332f - UpperArm - Forearm - 0.045f, -0.004f);
            Put(Bone.LThumb, Shoulder, Hips + 0.332f - UpperArm - Forearm - 0.018f, 0.018f);
            Put(Bone.LThigh, HipJoint, Ankle + Calf + Thigh, 0);
            Put(Bone.LCalf, HipJoint, Ankle + Calf, 0);
            Put(Bone.LFoot, HipJoint, Ankle, 0);
            Put(Bone.LToe, HipJoint, 0.02f, 0.085f);

            void Put(Bone bone, float x, float y, float z) => at[(int)bone + side * Bones.SideSize] = new(sign * x, y, z);
        }
        return at;
    }
}
