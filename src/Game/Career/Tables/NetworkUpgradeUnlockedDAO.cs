/*
 * Keeps the unlocked network upgrades in a table with int keys that, not being read-only, can be
 * written during play.
 */
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Career.Tables;

public sealed class NetworkUpgradeUnlockedDAO(DAO db) : DAOTable<NetworkUpgradeUnlocked, int>(db, isReadOnly: false);
