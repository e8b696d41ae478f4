using Clipcaster.Engine.Navigation;

namespace Clipcaster.Game.Characters;

public sealed class NavmeshAgentEvent : GameEvent<NavmeshAgentData>;

public sealed class NavmeshAgentData : GameEventData
{
    public NavAgent? Agent;
}
