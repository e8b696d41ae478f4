using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Cameras;

/// <summary>Steps round whoever stands before the target and does not fade, see <see cref="Animation.Skeleton.StaysSolid"/>.</summary>
public sealed class MakeWayStage : CameraStage
{
    /// <summary>Metres between a body and the line of sight that show the target beside it, and within which both belong together.</summary>
    const float Room = 0.8f,
        Company = 0.7f;

    float shown;

    /// <summary>Degrees to each side.</summary>
    [Authored]
    public float Most { get; set; } = 38;

    [Authored]
    public float Damping { get; set; } = 1.4f;

    public override CameraStageKind Kind => CameraStageKind.Finish;
    public override bool IsValid => Enabled && Camera.Follow.Exists();

    public override void Apply(ref CameraPose pose, float delta)
    {
        var at = Camera.Follow!.Position;
        var away = pose.Position - at;
        float wanted = 0,
            other = 0;
        foreach (var body in Host.Get<RenderWorld>().Solid)
        {
            var off = body.Object.Position - at;
            float distance = MathF.Sqrt(off.X * off.X + off.Z * off.Z);
            if (distance < Company || distance > new Vector2(away.X, away.Z).Length())
                continue;
            // How far the body stands round from the line to the camera, and how far it should.
            float turn = MathF.Atan2(off.X, off.Z) - MathF.Atan2(away.X, away.Z);
            turn = MathF.IEEERemainder(turn, MathF.Tau);
            float free = MathF.Asin(MathF.Min(1, Room / distance));
            if (MathF.Abs(turn) < free)
                (wanted, other) = turn > 0 ? (turn - free, turn + free) : (turn + free, turn - free);
        }
        float most = float.DegreesToRadians(Most);
        if (wanted != 0 && MathF.Abs(other) < most && !HasRoom(wanted) && HasRoom(other))
            wanted = other;
        wanted = Math.Clamp(wanted, -most, most);
        shown = float.Lerp(shown, wanted, Glide(Damping, delta));
        var round = Quaternion.CreateFromAxisAngle(Vector3.UnitY, shown);
        pose.Position = at + Vector3.Transform(away, round);
        pose.Rotation = round * pose.Rotation;

        // On the nearer side may be a shop window.
        bool HasRoom(float turn)
        {
            var place = at + Vector3.Transform(away, Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn));
            return Camera.RoomTowards(Camera.Follow!, place) > 0.9f * away.Length();
        }
    }
}
