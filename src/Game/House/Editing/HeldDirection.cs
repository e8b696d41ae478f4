using System.Numerics;

namespace Clipcaster.Game.House;

/// <summary>Turns a held key or stick into steps: one at once, the next after a pause, then quickly.</summary>
sealed class HeldDirection(float firstPause, float laterPause)
{
    /// <summary>How far a direction must be pushed to count. Two keys held together give each axis 0.71, so a diagonal is no step.</summary>
    const float Threshold = 0.75f;

    (int X, int Y) held;
    float wait;

    /// <summary>The step that is due in this frame, if any; y counts upwards.</summary>
    public (int X, int Y, bool IsFirst)? Step(Vector2 pushed, float delta)
    {
        (int X, int Y) now = (Axis(pushed.X), Axis(pushed.Y));
        bool isFirst = now != held;
        held = now;
        wait -= delta;
        if (now == default || (!isFirst && wait > 0))
            return null;
        wait = isFirst ? firstPause : laterPause;
        return (now.X, now.Y, isFirst);
    }

    static int Axis(float value) => MathF.Abs(value) > Threshold ? MathF.Sign(value) : 0;
}
