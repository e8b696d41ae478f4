namespace Clipcaster.Game.Core;

public enum GameController
{
    Controller = 0,
    Keyboard = 1,
}
