/*
 * Gives keyed access to the UITracking rows by int, in a table open to writing.
 */
namespace Clipcaster.Game.Data.Tables;

public sealed class UITrackingDAO(DAO db) : DAOTable<UITracking, int>(db, isReadOnly: false);
