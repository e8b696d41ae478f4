/*
 * Keeps network videos in a writable table with int keys.
 */
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Career.Tables;

public sealed class NetworkVideoDAO(DAO db) : DAOTable<NetworkVideo, int>(db, isReadOnly: false);
