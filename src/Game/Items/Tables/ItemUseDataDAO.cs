using Clipcaster.Game.Data;

namespace Clipcaster.Game.Items.Tables;

public sealed class ItemUseDataDAO(DAO db) : DAOTable<ItemUseData, string>(db, isReadOnly: false);
