using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Physics;

/// <summary>A shape that rays hit and that notices what enters it.</summary>
public abstract class Collider : Component
{
    /// <summary>A trigger only notices what is inside; nothing bumps into it.</summary>
    [Assets.Authored]
    public bool IsTrigger { get; set; }
}
