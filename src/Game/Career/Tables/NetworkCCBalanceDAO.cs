/*
 * Table of NetworkCCBalance rows by int key, opened as read-only.
 */
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Career.Tables;

public sealed class NetworkCCBalanceDAO(DAO db) : DAOTable<NetworkCCBalance, int>(db, isReadOnly: true);
