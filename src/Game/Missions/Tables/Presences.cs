using Clipcaster.Game.Core;
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Missions.Tables;

/// <summary>A presence and whether it counts more than once.</summary>
public sealed class Presences : DAOData<PresenceID>
{
    public bool repeatable { get; init; }
}
