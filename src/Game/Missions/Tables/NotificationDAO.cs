using Clipcaster.Game.Data;

namespace Clipcaster.Game.Missions.Tables;

public sealed class NotificationDAO(DAO db) : DAOTable<Notification, int>(db, isReadOnly: false);
