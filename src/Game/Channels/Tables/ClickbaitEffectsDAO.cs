using Clipcaster.Game.Data;

namespace Clipcaster.Game.Channels.Tables;

public sealed class ClickbaitEffectsDAO(DAO db) : DAOTable<ClickbaitEffects, int>(db, isReadOnly: true);
