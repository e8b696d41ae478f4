using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using SkiaSharp;

namespace Clipcaster.Game.Ui;

/// <summary>Where things of the world show, for panels that keep clear of them.</summary>
public static class BehindPanel
{
    /// <summary>The part of a panel's canvas that a box of the world takes; empty if it is not all before the camera.</summary>
    public static SKRect Find(Area panel, Bounds thing)
    {
        if (Camera.Main is not { } camera || panel.Canvas is not { } canvas)
            return SKRect.Empty;
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (int corner = 0; corner < 8; corner++)
        {
            var place = new Vector3(
                (corner & 1) == 0 ? thing.Min.X : thing.Max.X,
                (corner & 2) == 0 ? thing.Min.Y : thing.Max.Y,
                (corner & 4) == 0 ? thing.Min.Z : thing.Max.Z
            );
            var seen = camera.WorldToViewport(place);
            if (seen.Z < 0)
                return SKRect.Empty;
            (low, high) = (Vector2.Min(low, new(seen.X, seen.Y)), Vector2.Max(high, new(seen.X, seen.Y)));
        }
        return new(low.X * canvas.Size.X, low.Y * canvas.Size.Y, high.X * canvas.Size.X, high.Y * canvas.Size.Y);
    }
}
