using Clipcaster.Game.Data;

namespace Clipcaster.Game.Videos.Tables;

public sealed class ReactionUnlockedDAO(DAO db) : DAOTable<ReactionUnlocked, int>(db, isReadOnly: false);
