using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Cameras;

/// <summary>
/// Shows where the target is going: the camera swings round to look along its way, and backs off when it comes towards
/// the lens. This goes by metres walked and not by seconds, so a step aside leaves the picture alone.
/// </summary>
public sealed class LeadStage : CameraStage
{
    /// <summary>Metres. A target that moves farther in one frame was teleported.</summary>
    const float Leap = 1.5f;

    Vector3 seen;

    // From -1 to 1: x towards the right of the picture, y towards the lens.
    Vector2 wanted;
    Vector2 shown;

    /// <summary>Degrees it goes round the target to each side.</summary>
    [Authored]
    public float Swing { get; set; } = 22;

    /// <summary>Metres it looks ahead of the target.</summary>
    [Authored]
    public float Ahead { get; set; } = 1.1f;

    /// <summary>Metres back and up while the target comes towards the lens.</summary>
    [Authored]
    public Vector2 Retreat { get; set; } = new(2.2f, 1.4f);

    /// <summary>After so many metres in one direction it has done most of its move.</summary>
    [Authored]
    public float Metres { get; set; } = 2.5f;

    [Authored]
    public float Damping { get; set; } = 1.6f;

    public override CameraStageKind Kind => CameraStageKind.Finish;
    public override bool IsValid => Enabled && Camera.Follow.Exists();

    public override void Apply(ref CameraPose pose, float delta)
    {
        var at = Camera.Follow!.Position;
        var back = -Vector3.Normalize(pose.Forward with { Y = 0 });
        var right = Vector3.Cross(Vector3.UnitY, back);
        var step = new Vector2(Vector3.Dot(at - seen, right), Vector3.Dot(at - seen, back));
        seen = at;
        float length = step.Length();
        if (delta < 0 || length > Leap)
            wanted = Vector2.Zero;
        else if (length > 1e-4f)
            wanted = Vector2.Lerp(wanted, step / length, 1 - MathF.Exp(-length / Metres));
        shown = Vector2.Lerp(shown, wanted, Glide(Damping, delta));

        float coming = Math.Max(0, shown.Y);
        float reach = Vector3.Dot(pose.Position - at, back) / -Vector3.Dot(pose.Forward, back);
        var aim = pose.Position + pose.Forward * reach + (right * shown.X + back * coming) * Ahead;
        var away = pose.Position - at + (back * Retreat.X + Vector3.UnitY * Retreat.Y) * coming;
        pose.Position = at + Vector3.Transform(away, Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(-shown.X * Swing)));
        pose.Rotation = SceneObject.TurnAlong(aim - pose.Position) ?? pose.Rotation;
    }
}
