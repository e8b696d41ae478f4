using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Interface;

/// <summary>What the pointer does. One record serves all events: copy what you want to keep.</summary>
public sealed class PointerEvent
{
    /// <summary>In pixels of the window.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>Moved since the last event of its kind, in pixels.</summary>
    public Vector2 Delta { get; internal set; }
    public MouseButton Button { get; internal set; }

    /// <summary>Wheel steps; up is positive.</summary>
    public float Scroll { get; internal set; }

    /// <summary>The object below the pointer when the button went down.</summary>
    public SceneObject? Pressed { get; internal set; }
    public SceneObject? Hovered { get; internal set; }
    public bool IsDragging { get; internal set; }
}

public enum MoveDirection
{
    Left,
    Up,
    Right,
    Down,
}

// A component hears of an event by implementing one of these. Enter and leave reach every object from the one below the
// pointer upwards; all others only the nearest one that listens.

public interface IPointerEnter
{
    void PointerEntered(PointerEvent pointer);
}

public interface IPointerExit
{
    void PointerLeft(PointerEvent pointer);
}

public interface IPointerDown
{
    void PointerPressed(PointerEvent pointer);
}

public interface IPointerUp
{
    void PointerReleased(PointerEvent pointer);
}

/// <summary>Pressed and let go on the same object, without a drag between.</summary>
public interface IPointerClick
{
    void PointerClicked(PointerEvent pointer);
}

public interface IDrag
{
    void DragStarted(PointerEvent pointer);

    void Dragged(PointerEvent pointer);

    void DragEnded(PointerEvent pointer);
}

public interface IScroll
{
    void Scrolled(PointerEvent pointer);
}

public interface ISelect
{
    void Selected();
}

public interface IDeselect
{
    void Deselected();
}

/// <summary>Enter, or the gamepad's main button, while selected.</summary>
public interface ISubmit
{
    void Submitted();
}

public interface ICancel
{
    void Cancelled();
}

/// <summary>An arrow key or the stick, while selected.</summary>
public interface IMove
{
    void Moved(MoveDirection direction);
}
