namespace Clipcaster.Game.House;

/// <summary>A song the player may own.</summary>
public sealed class AudioPlayables : DAOData<string>
{
    public bool unlocked { get; set; }
}

public sealed class AudioPlayablesDAO(DAO db) : DAOTable<AudioPlayables, string>(db, isReadOnly: false)
{
    public void Unlock(string nameID) => Save(new AudioPlayables { id = nameID, unlocked = true });
}
