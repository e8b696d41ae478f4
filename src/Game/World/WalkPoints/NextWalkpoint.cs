using Clipcaster.Game.Characters;

namespace Clipcaster.Game.World;

/// <summary>Where passers-by may go from a place, and how fast.</summary>
public sealed class NextWalkpoint
{
    [Authored]
    public WalkPointName nextPoint { get; private set; } = new();

    [Authored]
    public EWalkSpeed walkSpeed { get; private set; }
}
