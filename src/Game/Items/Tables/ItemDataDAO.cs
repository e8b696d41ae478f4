/*
 * Read-only table of the catalogue items, under a string key.
 */
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Items.Tables;

public sealed class ItemDataDAO(DAO db) : DAOTable<ItemData, string>(db, isReadOnly: true);
