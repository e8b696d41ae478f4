using Clipcaster.Engine.Assets;

namespace Clipcaster.Game.Core.Events;

public sealed class AnimationEvent : GameEvent<AnimationEventData>;

public sealed class AnimationEventData : GameEventData
{
    [Authored]
    public AnimationDefinition? animation;
}
