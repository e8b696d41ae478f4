using System.Numerics;
using Clipcaster.Engine.Input;

namespace Clipcaster.Game.Input;

public sealed partial class InputManager
{
    int currentFingerID = -1;

    public JoystickType currentJoystick { get; private set; }

    /// <summary>Centre of the fixed joystick that is held, in canvas units from the bottom left.</summary>
    public Vector2 currentJoystickPos { get; private set; }
    public float currentJoystickRange { get; private set; }
    public Vector2 currentParentCanvas { get; private set; }

    /// <summary>Pixels that a finger moves for full speed.</summary>
    public float GetMaxTouchInputRangeMovement() => percentageOfScreenForMaxMovementRange * Host.Device.Width;

    /// <summary>How far and where a finger pushes, each axis from -1 to 1. Without ranges of its own, that of walking counts.</summary>
    public Vector2 CalculateTouchScreenMovement(Vector2 startPos, Vector2 newPos, float rangeWidth, float rangeHeight)
    {
        if (rangeWidth <= 0 || rangeHeight <= 0)
            rangeWidth = rangeHeight = GetMaxTouchInputRangeMovement();
        if (rangeWidth == 0)
            return Vector2.Zero;
        var pushed = (newPos - startPos) / new Vector2(rangeWidth, rangeHeight);
        return Vector2.Clamp(pushed, -Vector2.One, Vector2.One);
    }

    public Vector2 GetMobileJoystickVelocity(Vector2 velocity) => new(Speed(velocity.X), Speed(velocity.Y));

    public void SetCurrentStaticJoystick(JoystickType type, Vector2 joystickPos, float range, Vector2 canvasSize) =>
        (currentJoystick, currentJoystickPos, currentJoystickRange, currentParentCanvas) = (type, joystickPos, range, canvasSize);

    public void ClearCurrentJoystick() => currentJoystick = JoystickType.None;

    /// <summary>How the finger at this window position pushes the fixed joystick; zero unless one of that type is held.</summary>
    internal static Vector2 JoystickDeflection(Vector2 position, JoystickType type)
    {
        if (get.OrNull() is not { } manager || manager.currentJoystick != type)
            return Vector2.Zero;
        var device = manager.Host.Device;
        var place = position * manager.currentParentCanvas / new Vector2(device.Width, device.Height);
        return manager.CalculateTouchScreenMovement(manager.currentJoystickPos, place, manager.currentJoystickRange, manager.currentJoystickRange);
    }

    /// <summary>Whether the finger that came down first is still there; later ones do not take its place.</summary>
    public bool IsPrimaryTouchActive() => Host.Get<InputSystem>().Touches is [{ IsDown: true } first, ..] && first.FingerId == currentFingerID;

    void FollowFirstFinger()
    {
        var touches = Host.Get<InputSystem>().Touches;
        if (touches is not [{ IsDown: true }, ..])
            currentFingerID = -1;
        else if (currentFingerID < 0)
            currentFingerID = touches[0].FingerId;
    }

    float Speed(float pushed) => MathF.CopySign(joystickMovementCurve.Evaluate(MathF.Abs(pushed)), pushed);
}
