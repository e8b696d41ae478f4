using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Animation;

/// <summary>A value at a moment; several numbers are written with spaces, colours as #RRGGBB.</summary>
public sealed class FieldKey
{
    [Authored]
    public float At { get; set; }

    [Authored]
    public string Value { get; set; } = "";

    /// <summary>How the value travels to this key.</summary>
    [Authored]
    public Ease Ease { get; set; } = Ease.InOutSine;

    /// <summary>Stays at the key before and jumps.</summary>
    [Authored]
    public bool Jump { get; set; }
}

/// <summary>
/// Moves an authored field of a component, or the position, rotation, scale or activity of an object. Without a key at 0
/// it starts from the value it finds, so an interrupted animation goes on without a jump.
/// </summary>
public sealed class FieldTrack
{
    /// <summary>Name or path of the object below the animator; empty for its own.</summary>
    [Authored]
    public string Target { get; set; } = "";

    /// <summary>"Area.Position", or "position", "rotation", "scale", "active" of the object itself.</summary>
    [Authored]
    public string Field { get; set; } = "";

    [Authored]
    public List<FieldKey> Keys { get; set; } = [];
}
