namespace Clipcaster.Game.Core;

/// <summary>Carried by every object that is reused instead of made anew.</summary>
public class PoolMember : Component
{
    /// <summary>Where it came from; nothing for an object that no pool made.</summary>
    public Pool? Pool { get; set; }
}
