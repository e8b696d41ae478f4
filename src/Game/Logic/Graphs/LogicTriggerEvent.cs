/*
 * A game event that carries a key, which EntryEventNode can offer as an output because GetDataType
 * names the payload's type.
 */
namespace Clipcaster.Game.Logic;

public sealed class LogicTriggerEvent : GameEvent
{
    [Authored]
    GameEventData? _data = new LogicEventData();

    public override GameEventData? data
    {
        get
        {
            // A null or foreign payload is replaced on reading, and the new one is kept.
            if (_data is not LogicEventData)
                _data = new LogicEventData();
            return _data;
        }
        set => _data = value;
    }

    public override Type? GetDataType() => typeof(LogicEventData);
}

public sealed class LogicEventData : GameEventData
{
    [Authored]
    public string? key;
}
