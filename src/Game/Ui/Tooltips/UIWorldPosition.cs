using System.Numerics;
using Clipcaster.Engine.Cameras;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using SkiaSharp;

namespace Clipcaster.Game.Ui;

/// <summary>Keeps an interface object over a point of the world, and inside the window.</summary>
public sealed class UIWorldPosition : Component
{
    /// <summary>Distance it keeps from the window's edge.</summary>
    const float margin = 12;

    /// <summary>How far the tail of a bubble hangs below its rectangle, beyond the margin.</summary>
    const float TailLength = 14;

    Action? reposition;

    /// <summary>Where it stands; none until it is told.</summary>
    public Vector3? PivotWorldPoint { get; set; }

    /// <summary>Whether it may leave the window with its point.</summary>
    [Authored]
    public bool CanGoOutOfSceen { get; set; }

    /// <summary>Goes out of sight once its point has left the picture at a side. It is for what leads nowhere, of which there may be many.</summary>
    [Authored]
    public bool OnlyInView { get; set; }

    /// <summary>Rises above the hints, and above what people say, where these would cover it.</summary>
    [Authored]
    bool avoidsHints,
        avoidsSpeech;

    /// <summary>Steps below or beside the missions of the HUD, below its banners and above its buttons, where it would cover them.</summary>
    [Authored]
    bool avoidsMissions;

    /// <summary>Steps to the left of the clock and what hangs below it, which would hide it.</summary>
    [Authored]
    bool avoidsClock;

    /// <summary>It has its place for this frame.</summary>
    public event Action? Placed;

    protected override void WhenEnabled() => Host.Get<CameraDirectory>().Moved += reposition ??= Reposition;

    protected override void WhenDisabled() => Host.Get<CameraDirectory>().Moved -= reposition!;

    void Reposition()
    {
        if (PivotWorldPoint is not { } point || Camera.Main is not { } camera || Get<Area>() is not { } area || area.Canvas is not { } canvas)
            return;
        var seen = camera.WorldToViewport(point);
        if (OnlyInView && (seen.Z < 0 || seen.X is < 0 or > 1))
        {
            area.Position = canvas.Size * 2;
            return;
        }
        // What lies behind the camera comes out mirrored; at the lower edge it tells the player to turn round.
        if (seen.Z < 0)
            seen = new Vector3(1 - seen.X, CanGoOutOfSceen ? 2 : 1, 0);
        var foot = new Vector2(seen.X, seen.Y) * canvas.Size;
        var (size, half) = (area.Extent, canvas.Size / 2);
        foot = BesideClock(foot, size);
        if (avoidsHints && UIShortcutsPopup.Covered is { } hints && Rectangle(foot, size).IntersectsWith(hints))
            foot.Y = hints.Top - margin;
        if (avoidsSpeech && UIManager.get.OrNull()?.WorldTooltips?.FindSpeech(Rectangle(foot, size)) is { } speech)
            foot.Y = speech.Top - margin - TailLength;
        // Rising may have taken it up to the clock.
        foot = BesideClock(foot, size);
        foot = Inside(foot - half, size, half) + half;
        if (avoidsMissions && UIManager.get.OrNull()?.uiHUD.OrNull()?.ButtonCorner is { } buttons && foot.X + size.X / 2 > buttons.X)
            foot.Y = MathF.Min(foot.Y, buttons.Y - margin - TailLength);
        if (avoidsMissions && UIManager.get.OrNull()?.uiHUD.OrNull()?.MissionCorner is { } missions)
            foot += WayOut(Rectangle(foot, size), missions);
        if (avoidsMissions && UIManager.get.OrNull()?.uiHUD.OrNull()?.NewsCard.OrNull() is { Object.ActiveInHierarchy: true } news)
            foot.Y = Rectangle(foot, size).IntersectsWith(news.Bounds) ? news.Bounds.Bottom + margin + size.Y : foot.Y;
        area.Position = foot - half;
        Placed?.Invoke();
    }

    Vector2 BesideClock(Vector2 foot, Vector2 size)
    {
        if (avoidsClock && UIManager.get.OrNull()?.uiHUD.OrNull()?.ClockCorner is { } clock && foot.Y - size.Y < clock.Y)
            foot.X = MathF.Min(foot.X, clock.X - margin - size.X / 2);
        return foot;
    }

    static SKRect Rectangle(Vector2 foot, Vector2 size) => SKRect.Create(foot.X - size.X / 2, foot.Y - size.Y, size.X, size.Y);

    /// <summary>The shorter way out of the top left corner.</summary>
    static Vector2 WayOut(SKRect own, Vector2 corner)
    {
        var depth = corner + new Vector2(margin) - new Vector2(own.Left, own.Top);
        return depth.X <= 0 || depth.Y <= 0 ? Vector2.Zero
            : depth.X < depth.Y ? depth with { Y = 0 }
            : depth with { X = 0 };
    }

    Vector2 Inside(Vector2 place, Vector2 size, Vector2 half)
    {
        if (CanGoOutOfSceen)
            return place;
        var room = Vector2.Max(half - size with { X = size.X / 2 } - new Vector2(margin), Vector2.Zero);
        return Vector2.Clamp(place, -room, room);
    }
}
