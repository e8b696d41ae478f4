namespace Clipcaster.Game.Channels;

public enum SubsTier
{
    None = 0,
    Bronze = 1,
    Silver = 2,
    Gold = 3,
}
