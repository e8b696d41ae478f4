/*
 * A press with a single touch registers the ring with InputManager, and each frame until release
 * the knob is placed by the movement InputManager calculates from the ring's centre to the finger.
 * Both points must be in canvas units counted from the bottom left.
 */
using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Input;

/// <summary>A joystick with a place of its own. While it is held, it turns or moves the camera.</summary>
public sealed class StaticJoystick : JoystickBase, IPointerDown, IPointerUp
{
    [Authored]
    JoystickType joystickType;

    bool dragging;
    Vector2 startPos;

    public Vector2 GetCurrentPos() => ToCanvas(InputManager.inputs.UI.TouchDelta.Vector);

    public void PointerPressed(PointerEvent pointer)
    {
        if (Host.Get<InputSystem>().Touches.Count != 1 || background.Canvas is not { } canvas)
            return;
        dragging = true;
        // Centre counts from the top, touches from the bottom: on a canvas 1080 high, 880 becomes
        // 200.
        startPos = background.Centre with { Y = canvas.Size.Y - background.Centre.Y };
        InputManager.get.SetCurrentStaticJoystick(joystickType, startPos, backgroundSize * 0.5f, canvas.Size);
    }

    public void PointerReleased(PointerEvent pointer) => Release();

    /// <summary>
    /// Takes the ring's real width, so that the range fits what is shown.
    /// </summary>
    protected override void WhenStarted() => SetBackgroundSize(background.Width);

    protected override void WhenDisabled() => Release();

    protected override void EachFrame()
    {
        if (!dragging)
            return;
        var finger = GetCurrentPos();
        float range = backgroundSize * 0.5f;
        MoveHandle(InputManager.get.CalculateTouchScreenMovement(startPos, finger, range, range), finger - startPos, false);
    }

    void Release()
    {
        // Keeps a joystick that isn't held from clearing the current one.
        if (!dragging)
            return;
        dragging = false;
        MoveHandle(Vector2.Zero, Vector2.Zero, false);
        InputManager.get.OrNull()?.ClearCurrentJoystick();
    }
}
