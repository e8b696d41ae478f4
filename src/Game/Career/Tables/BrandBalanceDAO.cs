/*
 * Table of BrandBalance rows by int key, opened as read-only.
 */
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Career.Tables;

public sealed class BrandBalanceDAO(DAO db) : DAOTable<BrandBalance, int>(db, isReadOnly: true);
