/*
 * Decides whether Pathfinder accepts a walk point as start or goal.
 */
namespace Clipcaster.Game.World;

public enum NodeType
{
    Open = 0,
    Blocked = 1,
}
