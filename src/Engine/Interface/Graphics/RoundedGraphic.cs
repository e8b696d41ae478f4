using Clipcaster.Engine.Assets;
using SkiaSharp;

namespace Clipcaster.Engine.Interface;

/// <summary>Something drawn with round corners, of which the bottom right one may differ.</summary>
public abstract class RoundedGraphic(float radius = 0) : Graphic
{
    float radius = radius;
    float corner = -1;

    /// <summary>In canvas units; up to 1 it is a share of the shorter side.</summary>
    [Authored]
    public float Radius
    {
        get => radius;
        set => Set(ref radius, value);
    }

    /// <summary>Radius of the bottom right corner, measured likewise; below 0 the usual share of the others.</summary>
    [Authored]
    public float Corner
    {
        get => corner;
        set => Set(ref corner, value);
    }

    /// <summary>Both radii as the painter wants them.</summary>
    protected (float Round, float Tight) CornersOf(SKRect rect)
    {
        float side = MathF.Min(rect.Width, rect.Height);
        return (MathF.Min(radius <= 1 ? radius * side : radius, side / 2), corner is > 0 and <= 1 ? corner * side : corner);
    }
}
