/*
 * Writable table of the completed collections, under an int key.
 */
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Items.Tables;

public sealed class CollectionsInventoryDAO(DAO db) : DAOTable<CollectionsInventory, int>(db, isReadOnly: false);
