/*
 * Keeps which songs the player has unlocked, one row per song with the song's name as its id, in a
 * writable table.
 */
namespace Clipcaster.Game.World;

/// <summary>A song the player may own.</summary>
public sealed class AudioPlayables : DAOData<string>
{
    public bool unlocked { get; set; }
}

public sealed class AudioPlayablesDAO(DAO db) : DAOTable<AudioPlayables, string>(db, isReadOnly: false)
{
    /// <summary>
    /// A song without a row counts as locked.
    /// </summary>
    public bool IsUnlocked(string nameID) => GetByID(nameID) is { unlocked: true };

    public void Unlock(string nameID) => Save(new AudioPlayables { id = nameID, unlocked = true });
}
