namespace Clipcaster.Game.World;

/// <summary>A song the player may own.</summary>
public sealed class AudioPlayables : DAOData<string>
{
    public bool unlocked { get; set; }
}

public sealed class AudioPlayablesDAO(DAO db) : DAOTable<AudioPlayables, string>(db, isReadOnly: false)
{
    /// <summary>A song without a row was never locked.</summary>
    public void Unlock(string nameID) => GetByID(nameID)?.unlocked = true;
}
