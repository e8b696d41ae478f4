using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Interface;

public enum NavigationMode
{
    /// <summary>Keys and gamepad pass it by.</summary>
    None,
    Horizontal,
    Vertical,

    /// <summary>The nearest control in each direction.</summary>
    Automatic,

    /// <summary>The neighbours named here, and no others.</summary>
    Explicit,
}

/// <summary>Where keys and gamepad go from a control.</summary>
public struct Navigation()
{
    [Authored]
    public NavigationMode Mode { get; set; } = NavigationMode.Automatic;

    /// <summary>Goes on at the other end when nothing is left in a direction.</summary>
    [Authored]
    public bool Wrap { get; set; }

    [Authored]
    public Selectable? Up { get; set; }

    [Authored]
    public Selectable? Down { get; set; }

    [Authored]
    public Selectable? Left { get; set; }

    [Authored]
    public Selectable? Right { get; set; }

    public static Navigation Off => new() { Mode = NavigationMode.None };

    /// <summary>A mode alone, as content writes it in one word.</summary>
    public static Navigation Parse(string text) => new() { Mode = Enum.Parse<NavigationMode>(text) };

    internal readonly Selectable? Neighbour(MoveDirection direction) =>
        direction switch
        {
            MoveDirection.Up => Up,
            MoveDirection.Down => Down,
            MoveDirection.Left => Left,
            _ => Right,
        };

    internal readonly bool Allows(MoveDirection direction) =>
        Mode switch
        {
            NavigationMode.Automatic => true,
            NavigationMode.Horizontal => direction is MoveDirection.Left or MoveDirection.Right,
            NavigationMode.Vertical => direction is MoveDirection.Up or MoveDirection.Down,
            _ => false,
        };
}
