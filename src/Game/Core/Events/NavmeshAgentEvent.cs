/*
 * Pairs an event channel with a payload whose navigation agent may be null.
 */
using Clipcaster.Engine.Navigation;

namespace Clipcaster.Game.Core.Events;

public sealed class NavmeshAgentEvent : GameEvent<NavmeshAgentData>;

public sealed class NavmeshAgentData : GameEventData
{
    public NavAgent? Agent;
}
