using System.Numerics;

namespace Clipcaster.Engine.Animation.Shapes;

static class Spline
{
    /// <summary>A value on the straight lines between the given ones, from 0 at the first to 1 at the last.</summary>
    public static float Between(IReadOnlyList<float> values, float along)
    {
        float place = Math.Clamp(along, 0, 1) * (values.Count - 1);
        int i = (int)place;
        return i == values.Count - 1 ? values[i] : float.Lerp(values[i], values[i + 1], place - i);
    }

    /// <summary>A point of the smooth line through all points, from 0 at the first to 1 at the last.</summary>
    public static Vector3 Through(IReadOnlyList<Vector3> points, float along)
    {
        float place = Math.Clamp(along, 0, 1) * (points.Count - 1);
        int i = Math.Min((int)place, points.Count - 2);
        float t = place - i;
        var (a, b, c, d) = (points[Math.Max(0, i - 1)], points[i], points[i + 1], points[Math.Min(points.Count - 1, i + 2)]);
        return 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    }
}
