namespace Clipcaster.Game.Channels;

public enum ChannelType
{
    vidora = 0,
    streemo = 1,
    pixlo = 2,
    work = 3,
    housing = 4,
}
