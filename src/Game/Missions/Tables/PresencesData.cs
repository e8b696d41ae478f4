using Clipcaster.Game.Core;
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Missions.Tables;

/// <summary>How often a presence has been activated.</summary>
public sealed class PresencesData : DAOData<int>
{
    public PresenceID presence_viewed { get; set; }
    public int num_viewed { get; set; }
}
