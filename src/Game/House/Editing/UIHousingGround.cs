using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;

namespace Clipcaster.Game.House;

/// <summary>
/// Lies behind all else of the editing screen and takes the pointer into the home. A click chooses a piece and a second
/// one lifts it; it then follows the pointer, turns with the right button and lands with the left.
/// </summary>
public sealed class UIHousingGround : Component, IPointerClick
{
    /// <summary>Pixels that a pointer may tremble without taking a piece away from where the keys have put it.</summary>
    const float Tremble = 4;

    GameStateHouseEdit? state;
    HouseEditor editor = null!;
    HandPointer aim = null!;
    UIHousingHUD hud = null!;
    Vector2 lastPointer;

    static Vector2 Pointer => EventSystem.Current.PointerPosition;

    public void Init(GameStateHouseEdit editing, HouseEditor home, UIHousingHUD screen) =>
        (state, editor, aim, hud, lastPointer) = (editing, home, new HandPointer(home), screen, Pointer);

    public void PointerClicked(PointerEvent pointer)
    {
        if (state == null || state.Mode == EditMode.UpgradingWorkbench || hud.Exit())
            return;
        if (pointer.Button != MouseButton.Left)
        {
            editor.RotateSelected(right: true);
            return;
        }
        var (origin, direction) = Sight();
        var room = aim.GetPointedRoom(origin, direction);
        if (editor.SelectItem != null)
        {
            if (room is { } other && other != editor.currentRoom)
                aim.MoveHand(origin, direction, other);
            else
                state.OnClick();
        }
        else if (aim.GetPointedItem(origin, direction) is not { } item)
            aim.MoveHand(origin, direction, room ?? editor.currentRoom);
        else if (item != editor.FocusItem)
            editor.Hand.FocusOn(item);
        else
            state.OnClick();
    }

    protected override void EachFrame()
    {
        if (state?.Mode == EditMode.Select && Vector2.Distance(Pointer, lastPointer) < Tremble)
            return;
        lastPointer = Pointer;
        if (state?.Mode != EditMode.Select || EventSystem.Current.Hovered != Object)
            return;
        var (origin, direction) = Sight();
        aim.MoveHand(origin, direction, editor.currentRoom);
    }

    (Vector3 Origin, Vector3 Direction) Sight() => Camera.Main!.ViewportRay(Pointer / new Vector2(Host.Device.Width, Host.Device.Height));
}
