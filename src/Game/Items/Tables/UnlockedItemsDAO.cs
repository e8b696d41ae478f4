using Clipcaster.Game.Data;

namespace Clipcaster.Game.Items.Tables;

public sealed class UnlockedItemsDAO(DAO db) : DAOTable<UnlockedItems, int>(db, isReadOnly: false);
