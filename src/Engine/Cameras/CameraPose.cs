using System.Numerics;

namespace Clipcaster.Engine.Cameras;

/// <summary>Where a camera stands, where it looks and how wide it sees. It looks along its own +Z.</summary>
public record struct CameraPose(Vector3 Position, Quaternion Rotation, float FieldOfView)
{
    public readonly Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public readonly Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public readonly Vector3 Right => Vector3.Transform(-Vector3.UnitX, Rotation);

    public static CameraPose Mix(CameraPose from, CameraPose to, float share) =>
        new(
            Vector3.Lerp(from.Position, to.Position, share),
            Quaternion.Slerp(from.Rotation, to.Rotation, share),
            float.Lerp(from.FieldOfView, to.FieldOfView, share)
        );
}
