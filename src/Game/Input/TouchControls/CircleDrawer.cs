/*
 * Collects the places of the first touch from press to release, then judges the whole stroke at
 * once and tells the callback the result. A press empties the list, and each frame adds a point if
 * the finger has moved. IsCircle measures the turn around the middle of the stroke's bounding box,
 * separately for each direction.
 */
using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Input;

/// <summary>Tells whether a stroke of the finger was a circle.</summary>
public sealed class CircleDrawer : Component, IPointerDown, IPointerUp
{
    /// <summary>Part of the stroke that has to turn the same way.</summary>
    [Authored]
    float percentageOfSameDirectionToBeCircle = 0.6f;

    /// <summary>Degrees that the stroke has to go round.</summary>
    [Authored]
    float minimumAngleToConsiderACircle = 270;

    readonly List<Vector2> pointsList = [];
    Action<InputAction>? circleDrawnCallback;
    bool drawing;

    /// <summary>Told <c>TouchCircle</c> for a circle and <c>TouchOrbitDelta</c> for any other stroke.</summary>
    public void AddCircleDrawnCallback(Action<InputAction>? callback) => circleDrawnCallback = callback;

    public void PointerPressed(PointerEvent pointer)
    {
        pointsList.Clear();
        drawing = true;
        Follow();
    }

    public void PointerReleased(PointerEvent pointer)
    {
        if (!drawing)
            return;
        // Disabling clears this too, so a stroke cut off that way reports nothing when the finger
        // lifts.
        drawing = false;
        var ui = InputManager.inputs.UI;
        circleDrawnCallback?.Invoke(IsCircle(pointsList) ? ui.TouchCircle : ui.TouchOrbitDelta);
    }

    public bool IsCircle(IReadOnlyList<Vector2> points)
    {
        if (points.Count < 2)
            return false;
        var least = points.Aggregate(Vector2.Min);
        var centre = (least + points.Aggregate(Vector2.Max)) / 2;
        int steps = points.Count - 1;
        int clockwise = 0;
        float clockwiseAngle = 0;
        float otherAngle = 0;
        for (int i = 0; i < steps; i++)
        {
            var (a, b) = (points[i] - centre, points[i + 1] - centre);
            float lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
            // Points on the centre have no direction and count as 0 degrees. The clamp keeps
            // rounding from pushing the cosine past 1, where Acos gives NaN.
            float angle = lengths < 1e-15f ? 0 : float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector2.Dot(a, b) / lengths, -1, 1)));
            // With Y upwards a negative cross product is a clockwise step; zero falls to the other
            // side. A square from (0,0) over (0,2), (2,2) and (2,0) back has centre (1,1) and four
            // clockwise steps of 90 degrees, 360 in all.
            if (a.X * b.Y - a.Y * b.X < 0)
            {
                clockwise++;
                clockwiseAngle += angle;
            }
            else
                otherAngle += angle;
        }
        // Steps of the lesser direction aren't subtracted from the angle, but they lower the
        // share: of 10 steps, 7 one way pass a limit of 0.6 and 5 don't.
        int most = Math.Max(clockwise, steps - clockwise);
        return (clockwise > steps - clockwise ? clockwiseAngle : otherAngle) >= minimumAngleToConsiderACircle
            && most >= percentageOfSameDirectionToBeCircle * steps;
    }

    protected override void WhenDisabled() => drawing = false;

    protected override void EachFrame()
    {
        if (drawing)
            Follow();
    }

    void Follow()
    {
        // A finger that rests turns neither way.
        if (Host.Get<InputSystem>().Touches is [var touch, ..] && (pointsList.Count == 0 || pointsList[^1] != touch.Position))
            pointsList.Add(touch.Position);
    }
}
