using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;

namespace Clipcaster.Game.Ui;

/// <summary>Shows the way. It keeps to the part of the window that the HUD leaves free, and from there turns to its goal.</summary>
public sealed class UIWorldTooltipsArrow : UIWorldTooltipsBase
{
    /// <summary>Metres below its place at which it points.</summary>
    const float Dip = 1.2f;

    /// <summary>The arrow's picture; unturned, it points down.</summary>
    [Authored]
    Area dial = null!;

    /// <summary>The room that it leaves at the left and the top, and at the right and the bottom.</summary>
    [Authored]
    Vector2 roomBefore,
        roomAfter;

    protected override void WhenCreated() => Position.Placed += Point;

    void Point()
    {
        if (Position.PivotWorldPoint is not { } point || Camera.Main is not { } camera || dial.Canvas is not { } canvas)
            return;
        var foot = Get<Area>()!.Position + canvas.Size / 2;
        var free = Vector2.Clamp(foot, roomBefore, canvas.Size - roomAfter);
        if (UIManager.get.uiHUD.OrNull()?.ClockCorner is { } clock && free.X + dial.Extent.X / 2 > clock.X)
            free.Y = MathF.Max(free.Y, clock.Y + dial.Extent.Y);
        dial.Position = free - foot;

        var goal = camera.WorldToViewport(point - Vector3.UnitY * Dip);
        // Behind the camera the goal has no place in the picture: the arrow shows its bearing, as on a map.
        float aside = Vector3.Transform(point, camera.View).X;
        var way = goal.Z < 0 ? new Vector2(aside, -goal.Z) : new Vector2(goal.X, goal.Y) * canvas.Size - free + Vector2.UnitY * dial.Extent.Y / 2;
        dial.Object.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(-way.X, way.Y));
    }
}
