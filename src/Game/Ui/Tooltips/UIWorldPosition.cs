using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using SkiaSharp;

namespace Clipcaster.Game.Ui;

/// <summary>Keeps an interface object over a point of the world, and inside the window.</summary>
public sealed class UIWorldPosition : Component
{
    /// <summary>Distance it keeps from the window's edge.</summary>
    const float margin = 12;

    /// <summary>Where it stands; none until it is told.</summary>
    public Vector3? PivotWorldPoint { get; set; }

    /// <summary>Whether it may leave the window with its point.</summary>
    [Authored]
    public bool CanGoOutOfSceen { get; set; }

    /// <summary>Rises above the hints where they would cover it.</summary>
    [Authored]
    bool avoidsHints;

    protected override void EachFrameLate() => Reposition();

    void Reposition()
    {
        if (PivotWorldPoint is not { } point || Camera.Main is not { } camera || Get<Area>() is not { } area || area.Canvas is not { } canvas)
            return;
        var seen = camera.WorldToViewport(point);
        // What lies behind the camera comes out mirrored; at the lower edge it tells the player to turn round.
        if (seen.Z < 0)
            seen = new Vector3(1 - seen.X, CanGoOutOfSceen ? 2 : 1, 0);
        var foot = new Vector2(seen.X, seen.Y) * canvas.Size;
        if (avoidsHints && UIShortcutsPopup.Covered is { } hints && Overlaps(foot, area.Extent, hints))
            foot.Y = hints.Top - margin;
        area.Position = Inside(foot - canvas.Size / 2, area.Extent, canvas.Size / 2);
    }

    static bool Overlaps(Vector2 foot, Vector2 size, SKRect other) => SKRect.Create(foot.X - size.X / 2, foot.Y - size.Y, size.X, size.Y).IntersectsWith(other);

    Vector2 Inside(Vector2 place, Vector2 size, Vector2 half)
    {
        if (CanGoOutOfSceen)
            return place;
        var room = Vector2.Max(half - size with { X = size.X / 2 } - new Vector2(margin), Vector2.Zero);
        return Vector2.Clamp(place, -room, room);
    }
}
