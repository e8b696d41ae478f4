using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Cameras;

/// <summary>One of the three rings around the target on which a free-look camera travels.</summary>
public sealed class CameraRing
{
    /// <summary>Above the target's origin.</summary>
    [Authored]
    public float Height { get; set; }

    [Authored]
    public float Radius { get; set; } = 3;
}

/// <summary>One way in which the player turns a free-look camera.</summary>
public sealed class CameraAxis
{
    [Authored]
    public float Value { get; set; }

    [Authored]
    public float Minimum { get; set; }

    [Authored]
    public float Maximum { get; set; } = 1;

    /// <summary>Goes on at the other end, as around a full circle.</summary>
    [Authored]
    public bool Wraps { get; set; }

    /// <summary>Change per second and unit of input.</summary>
    [Authored]
    public float Speed { get; set; } = 1;

    /// <summary>Name under which the input is asked for; see <see cref="CameraInput"/>.</summary>
    [Authored]
    public string Input { get; set; } = "";

    public float Middle => (Minimum + Maximum) / 2;

    internal void Turn(float by)
    {
        float span = Maximum - Minimum;
        Value += by;
        if (Wraps && span > 0)
            Value -= MathF.Floor((Value - Minimum) / span) * span;
        else
            Value = Math.Clamp(Value, Minimum, Math.Max(Minimum, Maximum));
    }
}

/// <summary>Orbits its target as the player wishes: around it, and up and down between three rings.</summary>
public sealed class FreeLookCamera : VirtualCamera
{
    /// <summary>Metres from its target at which that still fits into the picture.</summary>
    const float Closest = 1;

    /// <summary>Metres by which it rises with every metre of <see cref="Distance"/>, to look over what stands between.</summary>
    const float RiseByDistance = 0.35f;

    [Authored]
    public CameraRing Top { get; set; } = new() { Height = 2.6f, Radius = 1.6f };

    [Authored]
    public CameraRing Middle { get; set; } = new() { Height = 1.5f, Radius = 3 };

    [Authored]
    public CameraRing Bottom { get; set; } = new() { Height = 0.5f, Radius = 2.2f };

    /// <summary>Degrees around the target; at 0 the camera stands behind its back.</summary>
    [Authored]
    public CameraAxis X { get; set; } =
        new()
        {
            Minimum = -180,
            Maximum = 180,
            Wraps = true,
            Speed = 120,
            Input = "Mouse X",
        };

    /// <summary>From 0 on the bottom ring to 1 on the top one.</summary>
    [Authored]
    public CameraAxis Y { get; set; } =
        new()
        {
            Value = 0.5f,
            Speed = 1,
            Input = "Mouse Y",
        };

    /// <summary>Height above the target's origin that it looks at.</summary>
    [Authored]
    public float AimHeight { get; set; } = ChestHeight;

    /// <summary>Metres by which it looks higher than usual, for the present view.</summary>
    public float Lift { get; set; }

    /// <summary>Metres by which it stands farther from its target than usual, for the present view.</summary>
    public float Distance { get; set; }

    /// <summary>How far from its target it is, and how high above it.</summary>
    public (float Radius, float Height) Ring
    {
        get
        {
            float y = Math.Clamp(Y.Value, 0, 1);
            // One curve through all three rings, so that passing the middle one is not felt.
            float low = (1 - y) * (1 - 2 * y);
            float middle = 4 * y * (1 - y);
            float high = y * (2 * y - 1);
            return (
                Math.Max(0.1f, Bottom.Radius * low + Middle.Radius * middle + Top.Radius * high + Distance),
                Bottom.Height * low + Middle.Height * middle + Top.Height * high + Distance * RiseByDistance
            );
        }
    }

    /// <summary>Where it stands, or would after turning by so many degrees.</summary>
    public Vector3 PlaceAround(SceneObject target, float turned = 0)
    {
        var (radius, height) = Ring;
        float heading = float.DegreesToRadians(target.Yaw + X.Value + turned);
        return target.Position + new Vector3(-MathF.Sin(heading) * radius, height, -MathF.Cos(heading) * radius);
    }

    /// <summary>Turns around the target, but not to where a wall would press it against the target's back.</summary>
    public void TurnBy(float degrees)
    {
        if (degrees != 0 && AvoidsWalls && (LookAt.OrNull() ?? Follow.OrNull()) is { } target)
        {
            float room = RoomTowards(target, PlaceAround(target, degrees));
            if (room < Closest && room < RoomTowards(target, PlaceAround(target)))
                return;
        }
        X.Turn(degrees);
    }

    protected override void Begin(ref CameraPose pose, float delta)
    {
        if (Follow.OrNull() is not { } target)
            return;
        // Turning the camera is the player's matter, even while the game stands still.
        float time = delta < 0 ? 0 : Host.Clock.RealDelta;
        TurnBy(CameraInput.Read(X.Input) * X.Speed * time);
        Y.Turn(CameraInput.Read(Y.Input) * Y.Speed * time);
        pose.Position = PlaceAround(target);
        pose.Rotation = SceneObject.TurnAlong((LookAt.OrNull() ?? target).Position + new Vector3(0, AimHeight + Lift, 0) - pose.Position) ?? pose.Rotation;
    }
}
