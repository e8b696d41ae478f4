namespace Clipcaster.Game.Videos;

public enum ReactionEffectLiveTime
{
    None = -1,
    Immediate = 0,
    NextDeckCard = 1,
    Hand = 2,
    NoNegativeEvent = 3,
    NextRoundBuff = 4,
    ActiveBuff = 5,
}
