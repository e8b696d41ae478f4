namespace Clipcaster.Game.Core;

public enum ETimeFrameStyle
{
    Simple = 0,
    Advanced = 1,
}
