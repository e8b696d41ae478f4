using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Animation;

/// <summary>Lets a thing float gently around its place: a drone in the air, a boat on the water.</summary>
public sealed class Hover : Component
{
    Vector3 place;
    Quaternion turn;
    float offset;

    /// <summary>Metres up and down.</summary>
    [Authored]
    public float Height { get; set; } = 0.04f;

    /// <summary>Length of one swing.</summary>
    [Authored]
    public float Seconds { get; set; } = 3.2f;

    /// <summary>Degrees it leans to each side.</summary>
    [Authored]
    public float Lean { get; set; } = 2;

    protected override void WhenEnabled()
    {
        (place, turn) = (Object.LocalPosition, Object.LocalRotation);
        // Neighbours swing apart, each the same in every run.
        offset = place.X * 1.7f + place.Z * 0.9f;
    }

    protected override void WhenDisabled() => (Object.LocalPosition, Object.LocalRotation) = (place, turn);

    protected override void EachFrame()
    {
        float time = (float)(Host.Clock.Time % (Seconds * 8)) / Seconds * MathF.Tau + offset;
        float lean = float.DegreesToRadians(Lean);
        Object.LocalPosition = place + new Vector3(0, MathF.Sin(time) * Height, 0);
        Object.LocalRotation = turn * Quaternion.CreateFromYawPitchRoll(0, MathF.Sin(time * 0.75f) * lean * 0.6f, MathF.Sin(time * 0.5f + 1) * lean);
    }
}

/// <summary>Turns without end, such as a rotor or a wheel.</summary>
public sealed class Spin : Component
{
    /// <summary>Turns a second around the object's own upright axis.</summary>
    [Authored]
    public float Speed { get; set; } = 1;

    // Errors would add up and change the thing's size within hours.
    protected override void EachFrame() =>
        Object.LocalRotation = Quaternion.Normalize(Object.LocalRotation * Quaternion.CreateFromAxisAngle(Vector3.UnitY, Host.Clock.Delta * Speed * MathF.Tau));
}
