using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Cameras;

/// <summary>Turns the camera to what it looks at.</summary>
public sealed class LookAtStage : CameraStage
{
    Quaternion turn = Quaternion.Identity;

    /// <summary>From the target's origin, in the world's directions.</summary>
    [Authored]
    public Vector3 Offset { get; set; } = new(0, VirtualCamera.ChestHeight, 0);

    /// <summary>
    /// How far from the middle of the picture the target stands: -1 at the left edge of a wide picture, 1 at the right.
    /// Leaves room for a panel on the other side.
    /// </summary>
    [Authored]
    public float Aside { get; set; }

    /// <summary>It looks at most this far into the corners, so a room fills the picture; no limit where both are alike.</summary>
    [Authored]
    public Vector3 From { get; set; }

    [Authored]
    public Vector3 To { get; set; }

    /// <summary>Seconds until the camera has all but turned there.</summary>
    [Authored]
    public float Damping { get; set; } = 0.3f;

    public override CameraStageKind Kind => CameraStageKind.Aim;
    public override bool IsValid => Enabled && Camera.LookAt.Exists();

    public override void Apply(ref CameraPose pose, float delta)
    {
        var point = Camera.LookAt!.Position + Offset;
        if (From != To)
            point = Vector3.Clamp(point, From, To);
        if (SceneObject.TurnAlong(point - pose.Position) is { } wanted)
        {
            float halfWidth = MathF.Tan(pose.FieldOfView * MathF.PI / 360) * 16 / 9;
            wanted = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan(Aside * halfWidth)) * wanted;
            turn = Quaternion.Slerp(turn, wanted, Glide(Damping, delta));
        }
        pose.Rotation = turn;
    }
}
