/*
 * Carries an animation definition to listeners; payloads of another class are ignored.
 */
namespace Clipcaster.Game.Core;

public sealed class AnimationEvent : GameEvent<AnimationEventData>;

public sealed class AnimationEventData : GameEventData
{
    [Authored]
    public AnimationDefinition? animation;
}
