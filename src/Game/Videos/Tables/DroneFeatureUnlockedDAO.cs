using Clipcaster.Game.Data;

namespace Clipcaster.Game.Videos.Tables;

public sealed class DroneFeatureUnlockedDAO(DAO db) : DAOTable<DroneFeatureUnlocked, int>(db, isReadOnly: false);
