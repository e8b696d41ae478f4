using Clipcaster.Game.Data;

namespace Clipcaster.Game.House.Tables;

/// <summary>A dance the player knows.</summary>
public sealed class DancesUnlocked : DAOData<int>
{
    public DanceID dance_id { get; set; }
}
