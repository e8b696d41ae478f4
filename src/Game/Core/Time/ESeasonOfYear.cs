namespace Clipcaster.Game.Core;

[Flags]
public enum ESeasonOfYear
{
    Spring = 1,
    Summer = 2,
    Autumn = 4,
    Winter = 8,
}
