using Clipcaster.Engine.Assets;
using Clipcaster.Game.House;

namespace Clipcaster.Game.Core.Events;

public sealed class DanceEvent : GameEvent<DanceEventData>;

public sealed class DanceEventData : GameEventData
{
    [Authored]
    public DanceID dance;
}
