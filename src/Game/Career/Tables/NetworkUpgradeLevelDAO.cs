/*
 * Opens the levels of network upgrades as a read-only table with int keys.
 */
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Career.Tables;

public sealed class NetworkUpgradeLevelDAO(DAO db) : DAOTable<NetworkUpgradeLevel, int>(db, isReadOnly: true);
