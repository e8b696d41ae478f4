/*
 * Writable table of the Inventory rows, under an int key.
 */
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Items.Tables;

public sealed class InventoryDAO(DAO db) : DAOTable<Inventory, int>(db, isReadOnly: false);
