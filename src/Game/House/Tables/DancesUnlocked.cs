using Clipcaster.Game.FreeRoam;

namespace Clipcaster.Game.House;

/// <summary>A dance the player knows.</summary>
public sealed class DancesUnlocked : DAOData<int>
{
    public DanceID dance_id { get; set; }
}

public sealed class DancesUnlockedDAO(DAO db) : DAOTable<DancesUnlocked, int>(db, isReadOnly: false);
