using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;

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

    /// <summary>The field that it moves below this object, and the field's owner; null and the reason if there is none.</summary>
    internal (object Owner, AnimatedField Field)? Follow(SceneObject root, out string? problem)
    {
        problem = null;
        if ((Target == "" || Target == root.Name ? root : root.Find(Target)) is not { } target)
        {
            problem = $"moves '{Target}', which {root.Name} does not have.";
            return null;
        }
        if (Field.Split('.', 2) is [var className, var name])
        {
            var owner = target.Components.FirstOrDefault(part => part.GetType().Name.Equals(className, StringComparison.OrdinalIgnoreCase));
            if (owner != null && AnimatedField.Of(owner.GetType(), name) is { } ofComponent)
                return (owner, ofComponent);
        }
        else if (AnimatedField.OfObject(Field) is { } ofObject)
            return (target, ofObject);
        problem = $"moves '{Field}', which {target.Name} does not have.";
        return null;
    }
}
