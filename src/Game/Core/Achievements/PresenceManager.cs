namespace Clipcaster.Game.Core;

/// <summary>Counts in the save how often the player did things that are worth a note.</summary>
public sealed class PresenceManager
{
    public static PresenceManager Get => GameHost.Current.Get<PresenceManager>();

    /// <returns>Whether this activation counts.</returns>
    public bool ActivatePresence(PresenceID id)
    {
        if (DataManager.get.db is not { } db)
        {
            Log.Error("DataManager is null");
            return false;
        }
        if (db.Presences.GetByID(id) is not { } presence)
        {
            Log.Error($"Presence with {id} is null in static table");
            return false;
        }
        var seen = db.PresencesData.First(row => row.presence_viewed == id) ?? new PresencesData { presence_viewed = id };
        if (!presence.repeatable && seen.num_viewed >= 1)
        {
            Log.Info($"Presence with {id} is not repeatable");
            return false;
        }
        seen.num_viewed++;
        db.PresencesData.Save(seen);
        Log.Info($"Presence with {id} viewed {seen.num_viewed} times");
        return true;
    }
}
