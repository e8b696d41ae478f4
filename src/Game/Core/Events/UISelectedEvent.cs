/*
 * Pairs an event channel with a payload whose selected scene object may be null.
 */
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Game.Core.Events;

public sealed class UISelectedEvent : GameEvent<UISelectedEventData>;

public sealed class UISelectedEventData : GameEventData
{
    public SceneObject? Selected;
}
