namespace Clipcaster.Engine.Animation;

/// <summary>Works out how far along a change is.</summary>
public static class Easing
{
    const float Overshoot = 1.70158f;

    /// <summary>The eased share of the way at a share of the time; both run from 0 to 1, and some eases leave that range in between.</summary>
    public static float At(this Ease ease, float time)
    {
        if (time <= 0)
            return 0;
        if (time >= 1)
            return 1;
        if (ease == Ease.Linear)
            return time;
        int shape = ((int)ease - 1) / 3;
        return (((int)ease - 1) % 3) switch
        {
            0 => In(shape, time),
            1 => 1 - In(shape, 1 - time),
            _ => time < 0.5f ? In(shape, time * 2) / 2 : 1 - In(shape, 2 - time * 2) / 2,
        };
    }

    /// <summary>From 0 to 1, level at both ends; times beyond them count as the ends.</summary>
    public static float Smooth(float time)
    {
        time = Math.Clamp(time, 0, 1);
        return time * time * (3 - 2 * time);
    }

    /// <summary>The value at a share of the way between two values that it leaves and reaches with the given speeds.</summary>
    public static float Hermite(float from, float leaving, float to, float arriving, float time)
    {
        float square = time * time,
            cube = square * time;
        return (2 * cube - 3 * square + 1) * from + (cube - 2 * square + time) * leaving + (3 * square - 2 * cube) * to + (cube - square) * arriving;
    }

    static float In(int shape, float t) =>
        shape switch
        {
            0 => 1 - MathF.Cos(t * MathF.PI / 2),
            1 => t * t,
            2 => t * t * t,
            3 => t * t * t * t,
            4 => t * t * t * t * t,
            5 => MathF.Pow(2, 10 * (t - 1)) - 0.0009765625f * (1 - t),
            6 => 1 - MathF.Sqrt(1 - t * t),
            7 => t * t * ((Overshoot + 1) * t - Overshoot),
            8 => t <= 0 ? 0 : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f),
            _ => 1 - Bounce(1 - t),
        };

    static float Bounce(float t)
    {
        const float Height = 7.5625f;
        const float Width = 2.75f;
        if (t < 1 / Width)
            return Height * t * t;
        if (t < 2 / Width)
            return Height * (t -= 1.5f / Width) * t + 0.75f;
        if (t < 2.5f / Width)
            return Height * (t -= 2.25f / Width) * t + 0.9375f;
        return Height * (t -= 2.625f / Width) * t + 0.984375f;
    }
}
