/*
 * Read-only table of the collections, with the ItemCollection value as key.
 */
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Items.Tables;

public sealed class ItemCollectionsDataDAO(DAO db) : DAOTable<ItemCollectionsData, ItemCollection>(db, isReadOnly: true);
