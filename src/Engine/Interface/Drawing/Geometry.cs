/*
 * Does arithmetic on rectangles and matrices without keeping any state. The default, empty
 * rectangle stands for no area: Common returns it when nothing overlaps, and Union passes over it.
 */
using System.Numerics;
using SkiaSharp;

namespace Clipcaster.Engine.Interface.Drawing;

static class Geometry
{
    /// <summary>The upright rectangle around a turned one.</summary>
    public static SKRect Map(SKRect rect, in Matrix3x2 matrix)
    {
        // Without a turn or a mirroring the edges keep their order, so two corners are enough. A
        // negative scale would swap them and goes the long way.
        if (matrix.M12 == 0 && matrix.M21 == 0 && matrix.M11 >= 0 && matrix.M22 >= 0)
            return new SKRect(
                rect.Left * matrix.M11 + matrix.M31,
                rect.Top * matrix.M22 + matrix.M32,
                rect.Right * matrix.M11 + matrix.M31,
                rect.Bottom * matrix.M22 + matrix.M32
            );
        var a = Vector2.Transform(new(rect.Left, rect.Top), matrix);
        var b = Vector2.Transform(new(rect.Right, rect.Top), matrix);
        var c = Vector2.Transform(new(rect.Left, rect.Bottom), matrix);
        var d = Vector2.Transform(new(rect.Right, rect.Bottom), matrix);
        // A quarter turn takes 0, 0, 10, 4 to corners between -4, 0 and 0, 10, whichever corner
        // they came from.
        var min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        var max = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return new SKRect(min.X, min.Y, max.X, max.Y);
    }

    /// <summary>
    /// An empty side drops out, or its zeros would stretch the result to the origin.
    /// </summary>
    public static SKRect Union(SKRect a, SKRect b) =>
        a.IsEmpty ? b
        : b.IsEmpty ? a
        : new SKRect(MathF.Min(a.Left, b.Left), MathF.Min(a.Top, b.Top), MathF.Max(a.Right, b.Right), MathF.Max(a.Bottom, b.Bottom));

    public static SKRect Common(SKRect a, SKRect b)
    {
        var common = new SKRect(MathF.Max(a.Left, b.Left), MathF.Max(a.Top, b.Top), MathF.Min(a.Right, b.Right), MathF.Min(a.Bottom, b.Bottom));
        return common.Left < common.Right && common.Top < common.Bottom ? common : default;
    }

    /// <summary>
    /// Edges that only meet do not count.
    /// </summary>
    public static bool Touch(SKRect a, SKRect b) => a.Left < b.Right && b.Left < a.Right && a.Top < b.Bottom && b.Top < a.Bottom;

    /// <summary>
    /// Numerics multiplies row vectors and Skia column vectors, so M12 and M21 change places.
    /// </summary>
    public static SKMatrix ToSkia(in Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);
}
