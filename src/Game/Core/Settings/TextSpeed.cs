namespace Clipcaster.Game.Core;

public enum TextSpeed
{
    Slow = 0,
    Normal = 1,
    Fast = 2,
}
