/*
 * Table of NetworkRoom rows by int key, opened as read-only.
 */
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Career.Tables;

public sealed class NetworkRoomDAO(DAO db) : DAOTable<NetworkRoom, int>(db, isReadOnly: true);
