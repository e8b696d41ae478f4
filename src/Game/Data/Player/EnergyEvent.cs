namespace Clipcaster.Game.Data;

public sealed class EnergyEvent : GameEvent<EnergyEventData>;

public sealed class EnergyEventData : GameEventData
{
    [Authored]
    public float Energy;
}
