namespace Clipcaster.Game.Videos;

public sealed class DroneFeatureUnlockedDAO(DAO db) : DAOTable<DroneFeatureUnlocked, int>(db, isReadOnly: false)
{
    public bool IsFeatureUnlocked(DroneFeature feature) => First(row => row.value == feature) != null;
}
