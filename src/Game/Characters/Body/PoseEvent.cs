/*
 * Pairs a game event with its payload, a pose that may be null.
 */
namespace Clipcaster.Game.Characters;

public sealed class PoseEvent : GameEvent<PoseEventData>;

public sealed class PoseEventData : GameEventData
{
    [Authored]
    public Pose? pose;
}
