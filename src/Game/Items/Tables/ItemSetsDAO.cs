/*
 * Read-only table of the item sets, under a string key.
 */
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Items.Tables;

public sealed class ItemSetsDAO(DAO db) : DAOTable<ItemSets, string>(db, isReadOnly: true);
