using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>Makes the walk point of its object stand for a behaviour: it decides where those who come there really go.</summary>
public abstract class BaseVirtualWalkpoint : Component
{
    protected WalkPoint _walkpointSource => Get<WalkPoint>()!;

    /// <summary>Whether it takes care of this character.</summary>
    public abstract bool IsValidWalkPoint(ClipcasterID id);

    public abstract WalkPoint? GetWalkPoint(ClipcasterID id);

    /// <param name="applyAnchorPosition">They are there already when the player comes, and do not arrive in sight.</param>
    public abstract void MoveToWalkpoint(StoryNPCController npc, bool applyAnchorPosition, Action? onFinish);
}
