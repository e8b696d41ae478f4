/*
 * Sends half of TouchOrbitDelta to the callback each frame from press until release or disabling,
 * then one zero vector so that the receiver isn't left with the last turn.
 */
using System.Numerics;
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Input;

/// <summary>Turns something, such as a character on show, while the finger drags across it.</summary>
public sealed class HorizontalDragController : Component, IPointerDown, IPointerUp
{
    bool dragging;
    Action<Vector2>? orbitCallback;

    public void SetOrbitCallback(Action<Vector2>? callback) => orbitCallback = callback;

    public void PointerPressed(PointerEvent pointer) => dragging = true;

    public void PointerReleased(PointerEvent pointer) => Release();

    protected override void WhenDisabled() => Release();

    protected override void EachFrame()
    {
        if (dragging)
            orbitCallback?.Invoke(InputManager.inputs.UI.TouchOrbitDelta.Vector * 0.5f);
    }

    void Release()
    {
        // Only a drag in progress sends the zero, so disabling after a release doesn't send
        // another.
        if (dragging)
            orbitCallback?.Invoke(Vector2.Zero);
        dragging = false;
    }
}
