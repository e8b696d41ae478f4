/*
 * Tells GetGameStateValueText whether to name the current or previous state.
 */
namespace Clipcaster.Game.Logic;

public enum GameStateType
{
    Current = 0,
    Previous = 1,
}
