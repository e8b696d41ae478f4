namespace Clipcaster.Game.FreeRoam;

/// <summary>A dance the player knows.</summary>
public sealed class DancesUnlocked : DAOData<int>
{
    public DanceID dance_id { get; set; }
}

public sealed class DancesUnlockedDAO(DAO db) : DAOTable<DancesUnlocked, int>(db, isReadOnly: false)
{
    public void Unlock(DanceID dance)
    {
        if (First(row => row.dance_id == dance) == null)
            Save(new DancesUnlocked { dance_id = dance });
    }
}
