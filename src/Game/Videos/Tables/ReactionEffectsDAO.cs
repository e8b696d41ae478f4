using Clipcaster.Game.Data;

namespace Clipcaster.Game.Videos.Tables;

public sealed class ReactionEffectsDAO(DAO db) : DAOTable<ReactionEffects, int>(db, isReadOnly: true);
