namespace Clipcaster.Engine.Interface;

/// <summary>Which family of colours a control wears.</summary>
public enum ControlLook
{
    /// <summary>The control changes nothing; its author does.</summary>
    None,

    /// <summary>Coral: the one thing to do here.</summary>
    Primary,

    /// <summary>Paper with a rim.</summary>
    Secondary,

    /// <summary>Plum glass, over the 3D world.</summary>
    Glass,

    /// <summary>A line of a list; warm when chosen.</summary>
    Row,

    /// <summary>One of several in a trough; dark when chosen.</summary>
    Tab,

    /// <summary>Shows no ground of its own until pointed at.</summary>
    Tile,

    /// <summary>Keeps the colour of its panel: lighter when pointed at, darker when pressed.</summary>
    Tinted,
}
