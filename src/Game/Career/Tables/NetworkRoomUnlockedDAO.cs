/*
 * Table of NetworkRoomUnlocked rows by int key, writable unlike NetworkRoomDAO.
 */
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Career.Tables;

public sealed class NetworkRoomUnlockedDAO(DAO db) : DAOTable<NetworkRoomUnlocked, int>(db, isReadOnly: false);
