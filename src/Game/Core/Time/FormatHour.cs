namespace Clipcaster.Game.Core;

public enum FormatHour
{
    Format12h = 0,
    Format24h = 1,
}
