/*
 * Out is zero, so a new Interactive starts there until EnterAction.
 */
namespace Clipcaster.Game.World;

public enum EState
{
    Out = 0,
    In = 1,
}
