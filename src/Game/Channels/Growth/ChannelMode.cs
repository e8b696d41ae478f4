namespace Clipcaster.Game.Channels;

public enum ChannelMode
{
    None = 0,
    Gaming = 1,
    Fashion = 2,
    Cooking = 3,
    Review = 4,
    JustChatting = 5,
    Unboxing = 6,
}
