/*
 * Chooses how ChannelStatusNode finds its channel: by owner or by ranking.
 */
namespace Clipcaster.Game.Logic;

public enum ChannelCondition
{
    Ownwer = 0,
    FirstTopRand = 1,
    Rank = 2,
}
