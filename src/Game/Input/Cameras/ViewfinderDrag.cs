using System.Numerics;
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Input;

/// <summary>The mouse while a photo or a take is framed: dragging turns the camera, with the right button it moves it, and the wheel zooms.</summary>
public sealed class ViewfinderDrag : Component, IScroll
{
    // How far the camera turns for a drag across the window's height.
    const float Degrees = 200;
    const float Rise = 1.6f;
    const float Metres = 2.2f;

    const float ZoomStep = 0.08f;

    Vector2? grabbedAt;

    public void Scrolled(PointerEvent pointer) =>
        CameraManager.get?.SetZoomLevel(Math.Clamp(CameraManager.get.GetZoomLevel() - pointer.Scroll * ZoomStep, 0, 1));

    protected override void EachFrame()
    {
        var keys = InputManager.inputs.UI;
        bool moves = keys.RightClick.Amount > 0;
        if (!moves && keys.Click.Amount <= 0)
        {
            grabbedAt = null;
            return;
        }
        var pointer = keys.Point.Vector;
        if (grabbedAt is { } before)
        {
            var drag = (pointer - before) / Host.Device.Height;
            if (moves)
                CameraManager.get?.Pan(new Vector2(-drag.X, drag.Y) * Metres);
            else
                CameraManager.get?.Orbit(-drag.X * Degrees, drag.Y * Rise);
        }
        if (grabbedAt != null || EventSystem.Current.Hovered == Object)
            grabbedAt = pointer;
    }
}
