using System.Numerics;

namespace Clipcaster.Engine.Input;

public enum TouchPhase
{
    None,
    Began,
    Moved,
    Ended,
    Canceled,
    Stationary,
}

/// <summary>A finger on the screen. Positions are window pixels from the bottom left.</summary>
public sealed class Touch
{
    public int FingerId { get; internal set; }
    public TouchPhase Phase { get; internal set; }
    public Vector2 StartPosition { get; internal set; }
    public Vector2 Position { get; internal set; }

    /// <summary>Way since the last frame.</summary>
    public Vector2 Delta { get; internal set; }

    internal double Began { get; set; }
    public bool IsDown => Phase is TouchPhase.Began or TouchPhase.Moved or TouchPhase.Stationary;
}

/// <summary>Where the machine has no touchscreen, the left mouse button is its one finger.</summary>
public sealed class Touchscreen : InputDevice
{
    /// <summary>Pixels that a finger may stray in a tap.</summary>
    const float TapRange = 12;

    readonly List<Touch> touches = [];
    readonly InputControl position,
        delta,
        press,
        primaryPosition,
        primaryStart,
        primaryDelta,
        primaryPhase,
        primaryPress,
        primaryTap;

    internal Touchscreen(InputSystem system, int id)
        : base(system, id, "Touchscreen", "Touchscreen", "Pointer")
    {
        position = Add("position", button: false);
        delta = Add("delta", button: false);
        press = Add("press");
        primaryStart = Add("primaryTouch/startPosition", button: false);
        primaryPosition = Add("primaryTouch/position", button: false);
        primaryDelta = Add("primaryTouch/delta", button: false);
        primaryPhase = Add("primaryTouch/phase", button: false);
        primaryPress = Add("primaryTouch/press");
        primaryTap = Add("primaryTouch/tap");
    }

    /// <summary>Fingers on the screen, and those lifted in this frame.</summary>
    public IReadOnlyList<Touch> Touches => touches;

    internal override void Receive(InputEvent input)
    {
        var place = System.FromBottom(input.Position);
        var touch = touches.Find(touch => touch.IsDown);
        switch (input.Kind)
        {
            case InputEventKind.MouseDown when input.Code == (int)MouseButton.Left && touch == null:
                touches.Clear();
                touches.Add(
                    touch = new Touch
                    {
                        Phase = TouchPhase.Began,
                        StartPosition = place,
                        Position = place,
                        Began = System.Time,
                    }
                );
                primaryTap.Set(Vector2.Zero);
                primaryStart.Set(place);
                Move(place);
                Press(1);
                break;
            case InputEventKind.MouseMove when touch != null:
                touch.Delta += place - touch.Position;
                touch.Position = place;
                if (touch.Phase == TouchPhase.Stationary)
                    touch.Phase = TouchPhase.Moved;
                delta.Set(touch.Delta);
                primaryDelta.Set(touch.Delta);
                Move(place);
                break;
            case InputEventKind.MouseUp when input.Code == (int)MouseButton.Left && touch != null:
                touch.Phase = TouchPhase.Ended;
                Move(place);
                Press(0);
                if (System.Time - touch.Began <= InputSystem.TapTime && Vector2.Distance(touch.StartPosition, place) < TapRange)
                    primaryTap.Set(Vector2.UnitX);
                break;
        }
        primaryPhase.Set(new Vector2((int)(touch?.Phase ?? TouchPhase.None), 0));
    }

    internal override void BeginFrame()
    {
        touches.RemoveAll(touch => !touch.IsDown);
        foreach (var touch in touches)
        {
            touch.Phase = TouchPhase.Stationary;
            touch.Delta = Vector2.Zero;
        }
        delta.Set(Vector2.Zero);
        primaryDelta.Set(Vector2.Zero);
        primaryTap.Set(Vector2.Zero);
    }

    void Move(Vector2 place)
    {
        position.Set(place);
        primaryPosition.Set(place);
    }

    void Press(float amount)
    {
        press.Set(new Vector2(amount, 0));
        primaryPress.Set(new Vector2(amount, 0));
    }
}
