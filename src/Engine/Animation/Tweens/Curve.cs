using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Animation;

/// <summary>
/// A value drawn over a course, written as points: "0 0, 0.5 0.8, 1 1". It passes smoothly through them, never beyond
/// two neighbours, and stays level outside.
/// </summary>
public sealed class Curve
{
    readonly Vector2[] points;
    readonly float[] slopes;

    public Curve(params Vector2[] points)
    {
        this.points = [.. points.OrderBy(point => point.X)];
        slopes = new float[points.Length];
        for (int i = 0; i < points.Length; i++)
        {
            var (before, after) = (Slope(i - 1), Slope(i));
            // Two slopes of one sign meet in their harmonic mean, which keeps the curve from overshooting.
            slopes[i] =
                i == 0 ? after
                : i == points.Length - 1 ? before
                : before * after <= 0 ? 0
                : 2 * before * after / (before + after);
        }
    }

    public IReadOnlyList<Vector2> Points => points;

    public static Curve Parse(string text) =>
        new([.. text.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(ValueText.Numbers).Select(pair => new Vector2(pair[0], pair[1]))]);

    public float Evaluate(float x)
    {
        if (points.Length == 0)
            return 0;
        if (x <= points[0].X)
            return points[0].Y;
        if (x >= points[^1].X)
            return points[^1].Y;
        int next = 1;
        while (points[next].X < x)
            next++;
        var (a, b) = (points[next - 1], points[next]);
        float width = b.X - a.X;
        return Easing.Hermite(a.Y, width * slopes[next - 1], b.Y, width * slopes[next], (x - a.X) / width);
    }

    float Slope(int i)
    {
        if (i < 0 || i + 1 >= points.Length)
            return 0;
        float width = points[i + 1].X - points[i].X;
        return width == 0 ? 0 : (points[i + 1].Y - points[i].Y) / width;
    }
}
