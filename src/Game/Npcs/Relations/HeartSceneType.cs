/*
 * Selects the branch in HeartSceneEntry.Open; HeartScene and FriendshipQuest can also hold back
 * the next level.
 */
namespace Clipcaster.Game.Npcs;

public enum HeartSceneType
{
    HeartScene = 0,
    FriendshipQuest = 1,
    ScreenplayReward = 2,
    ReactionReward = 3,
    DanceReward = 4,
    ItemReward = 5,
}
