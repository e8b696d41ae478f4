/*
 * Tells indoor places from outdoor ones; rain and storm ambience is chosen only for Outdoor.
 */
namespace Clipcaster.Game.World;

public enum SceneStyle
{
    Indoor = 0,
    Outdoor = 1,
}
