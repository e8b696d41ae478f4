using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Input;

/// <summary>Reads a swipe as one of the four arrows.</summary>
public sealed class ArrowDragController : Component, IPointerDown, IPointerUp
{
    /// <summary>Shortest swipe, as a part of the window's height.</summary>
    [Authored]
    float arrowDistance = 0.25f;

    Action<InputAction>? sendArrowCallback;
    bool dragging;
    Vector2 start;

    public void AddArrowDrawnCallback(Action<InputAction>? callback) => sendArrowCallback = callback;

    public void PointerPressed(PointerEvent pointer)
    {
        dragging = true;
        start = PlaceOf(pointer);
    }

    public void PointerReleased(PointerEvent pointer)
    {
        if (!dragging)
            return;
        dragging = false;
        if (ReturnArrowDirection(start, PlaceOf(pointer)) is { } arrow)
            sendArrowCallback?.Invoke(arrow);
    }

    /// <summary>The arrow that a swipe means; none when it was too short.</summary>
    public InputAction? ReturnArrowDirection(Vector2 startPos, Vector2 endpos)
    {
        var way = endpos - startPos;
        if (MathF.Max(MathF.Abs(way.X), MathF.Abs(way.Y)) < arrowDistance * Host.Device.Height)
            return null;
        var ui = InputManager.inputs.UI;
        return MathF.Abs(way.X) > MathF.Abs(way.Y)
            ? way.X > 0
                ? ui.DpadRight
                : ui.DPadLeft
            : way.Y > 0
                ? ui.DPAdUp
                : ui.DPadDown;
    }

    protected override void WhenDisabled() => dragging = false;

    /// <summary>Where the pointer was at the moment of the event, counted upwards. After a slow frame it is already elsewhere.</summary>
    Vector2 PlaceOf(PointerEvent pointer) => pointer.Position with { Y = Host.Device.Height - pointer.Position.Y };
}
