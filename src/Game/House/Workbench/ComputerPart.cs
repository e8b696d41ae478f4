/*
 * Names the computer's qualities; each member's name ends a variable key, such as
 * CurrentStageMemorySpace, so renaming one loses the stage reached.
 */
namespace Clipcaster.Game.House;

public enum ComputerPart
{
    RenderPoints = 0,
    MemorySpace = 1,
    ComponentPoints = 2,
}
