using Clipcaster.Game.Data;

namespace Clipcaster.Game.Items.Tables;

public sealed class ItemSetsUnlockedDAO(DAO db) : DAOTable<ItemSetsUnlocked, string>(db, isReadOnly: false);
