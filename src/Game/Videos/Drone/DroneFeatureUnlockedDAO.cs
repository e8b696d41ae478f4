namespace Clipcaster.Game.Videos;

public sealed class DroneFeatureUnlockedDAO(DAO db) : DAOTable<DroneFeatureUnlocked, int>(db, isReadOnly: false)
{
    // In a plain loop, since the arrow over the door asks several times a second.
    public bool IsFeatureUnlocked(DroneFeature feature)
    {
        foreach (var row in Fill())
            if (row.value == feature)
                return true;
        return false;
    }
}
