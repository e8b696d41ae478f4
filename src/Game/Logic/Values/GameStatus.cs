/*
 * Selects which fact about the running game GameStatusNode gives as text.
 */
namespace Clipcaster.Game.Logic;

public enum GameStatus
{
    CurrentScene = 0,
    CurrentGameState = 1,
    CurrentTime = 2,
}
