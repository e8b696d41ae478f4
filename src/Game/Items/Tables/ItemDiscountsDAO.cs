/*
 * Writable table of item discounts, under an int key.
 */
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Items.Tables;

public sealed class ItemDiscountsDAO(DAO db) : DAOTable<ItemDiscounts, int>(db, isReadOnly: false);
