using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Input;

/// <summary>Appears wherever a drag begins that makes the player walk. A drag that begins on the interface doesn't.</summary>
public sealed class VirtualJoystick : JoystickBase
{
    /// <summary>Whether it belongs to walking, or to what is played through the interface.</summary>
    [Authored]
    bool isWalkingInput = true;

    bool beginDrag;
    bool canDrag;

    public Vector2 GetStartPos() => ToCanvas((isWalkingInput ? InputManager.inputs.Walking.TouchStart : InputManager.inputs.UI.TouchStart).Vector);

    public Vector2 GetTouchPos() => ToCanvas((isWalkingInput ? InputManager.inputs.Walking.TouchDelta : InputManager.inputs.UI.TouchDelta).Vector);

    protected override void WhenEnabled() => background.Object.SetActive(false);

    protected override void WhenDisabled() => EndDrag();

    protected override void EachFrame()
    {
        var manager = InputManager.get;
        if (!manager.IsPrimaryTouchActive() || (isWalkingInput && !InputManager.inputs.Walking.enabled))
        {
            EndDrag();
            return;
        }
        if (!beginDrag)
            BeginDrag(manager);
        if (!canDrag)
            return;
        var (start, finger) = (GetStartPos(), GetTouchPos());
        background.Object.SetActive(true);
        background.Position = start with { Y = -start.Y };
        MoveHandle(manager.CalculateTouchScreenMovement(start, finger, backgroundSize / 2, backgroundSize / 2), finger - start, true);
    }

    void BeginDrag(InputManager manager)
    {
        beginDrag = true;
        var start = Host.Get<InputSystem>().Touches[0].StartPosition;
        canDrag = Host.Get<InterfaceStage>().Hit(start with { Y = Host.Device.Height - start.Y }) == null;
        if (!canDrag)
            return;
        SetBackgroundSize(ToCanvas(new Vector2(manager.GetMaxTouchInputRangeMovement() * 2)).X);
        Tell(UIManager.get.freezeHUDButtons);
    }

    void EndDrag()
    {
        if (beginDrag && canDrag)
            Tell(UIManager.get.OrNull()?.activateHUDButtons);
        beginDrag = canDrag = false;
        background.Object.SetActive(false);
    }

    static void Tell(GenericEvent? channel) => channel?.Broadcast(new GameEventData());
}
