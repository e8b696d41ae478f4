namespace Clipcaster.Game.Missions;

public enum ChannelChallengeType
{
    None = 0,
    Influencer = 1,
    Gaming = 2,
}
