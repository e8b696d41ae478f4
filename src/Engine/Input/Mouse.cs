using System.Numerics;

namespace Clipcaster.Engine.Input;

public sealed class Mouse : InputDevice
{
    readonly InputControl position,
        delta,
        scroll;
    readonly InputControl[] buttons;

    internal Mouse(InputSystem system, int id)
        : base(system, id, "Mouse", "Mouse", "Pointer")
    {
        position = Add("position", button: false);
        delta = Add("delta", button: false);
        scroll = Add("scroll", button: false);
        buttons = [Add("leftButton", "Left button"), Add("rightButton", "Right button"), Add("middleButton", "Middle button")];
    }

    public Vector2 Position => position.Vector;

    /// <summary>How far it has moved in this frame.</summary>
    public Vector2 Delta => delta.Vector;

    public InputControl this[MouseButton button] => buttons[(int)button];

    internal override void Receive(InputEvent input)
    {
        if (input.Kind == InputEventKind.Wheel)
        {
            scroll.Set(scroll.Vector + input.Position);
            return;
        }
        var place = System.FromBottom(input.Position);
        var moved = place - position.Vector;
        if (position.Vector != Vector2.Zero)
            delta.Set(delta.Vector + moved);
        position.Set(place);
        if (input.Kind != InputEventKind.MouseMove && input.Code < buttons.Length)
            buttons[input.Code].Set(new Vector2(input.Kind == InputEventKind.MouseDown ? 1 : 0, 0));
    }

    internal override void BeginFrame()
    {
        delta.Set(Vector2.Zero);
        scroll.Set(Vector2.Zero);
    }
}
