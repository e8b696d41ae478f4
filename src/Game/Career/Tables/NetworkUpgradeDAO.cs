/*
 * Opens the network upgrades as a read-only table, keyed by NetworkUpgradeId.
 */
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Career.Tables;

public sealed class NetworkUpgradeDAO(DAO db) : DAOTable<NetworkUpgrade, NetworkUpgradeId>(db, isReadOnly: true);
