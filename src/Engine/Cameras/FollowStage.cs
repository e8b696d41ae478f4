using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Cameras;

/// <summary>In whose directions a follow offset is meant.</summary>
public enum FollowSpace
{
    World,

    /// <summary>Turns with the target around the vertical axis.</summary>
    TargetTurn,

    /// <summary>Turns with the target in every way.</summary>
    Target,
}

/// <summary>Keeps the camera at an offset from what it follows.</summary>
public sealed class FollowStage : CameraStage
{
    /// <summary>Metres. A target that moves farther in one frame was teleported, and the camera jumps along.</summary>
    const float Leap = 3;

    Vector3 place;
    Vector3 seen;

    [Authored]
    public Vector3 Offset { get; set; } = new(0, 2.5f, -5);

    [Authored]
    public FollowSpace Space { get; set; }

    /// <summary>Seconds until the camera has all but caught up.</summary>
    [Authored]
    public float Damping { get; set; } = 0.6f;

    /// <summary>The camera stays between these two corners of the world, such as on the open side of a room; none where both are alike.</summary>
    [Authored]
    public Vector3 From { get; set; }

    [Authored]
    public Vector3 To { get; set; }

    /// <summary>Metres it goes up for each that those corners keep it nearer than it would be, to look down over what stands at the front.</summary>
    [Authored]
    public float Rise { get; set; }

    public override CameraStageKind Kind => CameraStageKind.Body;
    public override bool IsValid => Enabled && Camera.Follow.Exists();

    public override void Apply(ref CameraPose pose, float delta)
    {
        var target = Camera.Follow!;
        var turn = Space switch
        {
            FollowSpace.Target => target.Rotation,
            FollowSpace.TargetTurn => Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(target.Yaw)),
            _ => Quaternion.Identity,
        };
        var at = target.Position;
        var wanted = at + Vector3.Transform(Offset, turn);
        if (From != To)
        {
            var free = wanted;
            wanted = Vector3.Clamp(free, From, To);
            wanted.Y += MathF.Max(0, Vector3.Distance(at, free) - Vector3.Distance(at, wanted)) * Rise;
        }
        if (delta >= 0 && (at - seen).Length() > Leap)
            place += at - seen;
        seen = at;
        place = delta < 0 ? wanted : Vector3.Lerp(place, wanted, Glide(Damping, delta));
        pose.Position = place;
    }
}
