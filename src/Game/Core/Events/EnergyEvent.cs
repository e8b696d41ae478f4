/*
 * Carries an energy figure; a broadcast without arguments delivers the held payload.
 */
using Clipcaster.Engine.Assets;

namespace Clipcaster.Game.Core.Events;

public sealed class EnergyEvent : GameEvent<EnergyEventData>;

public sealed class EnergyEventData : GameEventData
{
    [Authored]
    public float Energy;
}
