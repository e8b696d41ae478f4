/*
 * Groups analytics into areas under fixed numbers, so reordering members changes no value.
 */
namespace Clipcaster.Game.Core;

public enum AnalyticsCategoty
{
    Interaction = 0,
    GameSettings = 1,
    GameProgress = 2,
    VideoPublish = 3,
    Features = 4,
    NPC = 5,
    Startup = 6,
}
