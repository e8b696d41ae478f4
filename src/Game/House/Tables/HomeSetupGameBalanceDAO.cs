/*
 * Gives read-only access to the HomeSetupGameBalance rows, keyed by a string.
 */
using Clipcaster.Game.Data;

namespace Clipcaster.Game.House.Tables;

public sealed class HomeSetupGameBalanceDAO(DAO db) : DAOTable<HomeSetupGameBalance, string>(db, isReadOnly: true);
