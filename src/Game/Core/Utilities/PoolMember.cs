namespace Clipcaster.Game.Core;

/// <summary>Marks an object that is put away rather than destroyed.</summary>
public class PoolMember : Component
{
    /// <summary>Who made it; null for an object that no pool made.</summary>
    public Pool? Pool { get; set; }
}
