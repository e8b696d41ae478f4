using Clipcaster.Game.Logic;

namespace Clipcaster.Game.Missions;

/// <summary>A challenge of the player's channel, which pays in premium tickets.</summary>
public sealed class ChallengeLogic : MissionLogic
{
    [Authored]
    int vexoTicketsReward = 1;

    /// <summary>Tickets as paid now.</summary>
    public int GetVexoTicketsReward() => vexoTicketsReward;
}
