namespace Clipcaster.Game.Channels;

public enum ClipcasterLevel
{
    None = 0,
    Bronze = 1,
    Silver = 2,
    Gold = 3,
    Diamond = 4,
    Ruby = 5,
    BlueDiamond = 6,
}
