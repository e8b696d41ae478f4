using System.Numerics;

namespace Clipcaster.Engine.Scenes;

/// <summary>Where the object stands. Up is +Y, a character looks along its +Z; lengths are metres.</summary>
public sealed partial class SceneObject
{
    Vector3 localPosition;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localScale = Vector3.One;
    Matrix4x4 world = Matrix4x4.Identity;
    bool worldIsOld = true;

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition == value)
                return;
            localPosition = value;
            MoveChanged();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value)
                return;
            localRotation = value;
            MoveChanged();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value)
                return;
            localScale = value;
            MoveChanged();
        }
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = parent == null ? value : parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get => parent == null ? localRotation : Quaternion.Normalize(parent.Rotation * localRotation);
        set => LocalRotation = parent == null ? value : Quaternion.Normalize(Quaternion.Inverse(parent.Rotation) * value);
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    /// <summary>The object's own right hand, when it looks along <see cref="Forward"/>.</summary>
    public Vector3 Right => Vector3.Transform(-Vector3.UnitX, Rotation);

    /// <summary>From the object's own space into the world (row vectors, as System.Numerics has them).</summary>
    public Matrix4x4 World
    {
        get
        {
            if (worldIsOld)
            {
                world = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation) * Matrix4x4.CreateTranslation(localPosition);
                if (parent != null)
                    world *= parent.World;
                worldIsOld = false;
            }
            return world;
        }
    }

    /// <summary>Counts up whenever this object or one above it moves.</summary>
    public int Moves { get; private set; }

    /// <summary>Turn around the vertical axis in degrees.</summary>
    public float Yaw
    {
        get
        {
            var forward = Forward;
            return float.RadiansToDegrees(MathF.Atan2(forward.X, forward.Z));
        }
        set => Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(value));
    }

    public Vector3 ToWorld(Vector3 point) => Vector3.Transform(point, World);

    public Vector3 ToLocal(Vector3 point) => Matrix4x4.Invert(World, out var inverse) ? Vector3.Transform(point, inverse) : point;

    public void LookAt(Vector3 point) => Rotation = TurnAlong(point - Position) ?? Rotation;

    /// <summary>The upright turn that looks along a direction; null when there is none.</summary>
    public static Quaternion? TurnAlong(Vector3 direction)
    {
        if (direction.LengthSquared() < 1e-10f)
            return null;
        direction = Vector3.Normalize(direction);
        return Quaternion.CreateFromYawPitchRoll(MathF.Atan2(direction.X, direction.Z), -MathF.Asin(Math.Clamp(direction.Y, -1, 1)), 0);
    }

    /// <summary>Back to the place and turn of the parent.</summary>
    public void ResetPose() => (LocalPosition, LocalRotation) = (Vector3.Zero, Quaternion.Identity);

    void MoveChanged()
    {
        worldIsOld = true;
        Moves++;
        Host.Scenes.Changes++;
        foreach (var child in children)
            child.MoveChanged();
    }
}
