using System.Numerics;
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Input;

/// <summary>A ring on the screen with a knob that goes where the finger pushes. Directions have up positive.</summary>
public abstract class JoystickBase : Component
{
    [Authored]
    protected Area background { get; private set; } = null!;

    /// <summary>The knob, in the middle of the ring.</summary>
    [Authored]
    Area handle = null!;

    /// <summary>Degrees by which the knob's picture is turned already.</summary>
    [Authored]
    float handleRotationOffset = 90;

    /// <summary>Width of the ring; the knob travels half as far.</summary>
    [Authored]
    protected float backgroundSize { get; private set; } = 400;

    public void SetBackgroundSize(float _width)
    {
        backgroundSize = _width;
        background.Size = new Vector2(_width);
    }

    /// <summary>Puts the knob as far out as the push is strong, but never beyond the ring.</summary>
    public void MoveHandle(Vector2 forceVector, Vector2 directionVector, bool rotateHandle)
    {
        float angle = MathF.Atan2(directionVector.Y, directionVector.X);
        float radius = backgroundSize * 0.5f;
        var edge = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * radius;
        var place = forceVector * radius;
        handle.Position = new Vector2(Clamp(place.X, edge.X), -Clamp(place.Y, edge.Y));
        if (rotateHandle)
            handle.Object.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(handleRotationOffset) - angle);
    }

    /// <summary>A place of the window, given from the bottom left in pixels, in units of the canvas.</summary>
    protected Vector2 ToCanvas(Vector2 pixels) => background.Canvas is { } canvas ? pixels / canvas.Scale : pixels;

    static float Clamp(float place, float edge) =>
        place > 0 ? MathF.Min(place, edge)
        : place < 0 ? MathF.Max(place, edge)
        : 0;
}
