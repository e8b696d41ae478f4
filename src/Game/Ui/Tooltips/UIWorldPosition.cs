using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;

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

    protected override void EachFrameLate() => Reposition();

    void Reposition()
    {
        if (PivotWorldPoint is not { } point || Camera.Main is not { } camera || Get<Area>() is not { } area || area.Canvas is not { } canvas)
            return;
        var seen = camera.WorldToViewport(point);
        // What lies behind the camera comes out mirrored; at the lower edge it tells the player to turn round.
        if (seen.Z < 0)
            seen = new Vector3(1 - seen.X, CanGoOutOfSceen ? 2 : 1, 0);
        area.Position = Inside(new Vector2(seen.X - 0.5f, seen.Y - 0.5f) * canvas.Size, area.Extent, canvas.Size / 2);
    }

    Vector2 Inside(Vector2 place, Vector2 size, Vector2 half)
    {
        if (CanGoOutOfSceen)
            return place;
        var room = Vector2.Max(half - size with { X = size.X / 2 } - new Vector2(margin), Vector2.Zero);
        return Vector2.Clamp(place, -room, room);
    }
}
