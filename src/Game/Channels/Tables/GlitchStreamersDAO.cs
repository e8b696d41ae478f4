using Clipcaster.Game.Data;

namespace Clipcaster.Game.Channels.Tables;

public sealed class GlitchStreamersDAO(DAO db) : DAOTable<GlitchStreamers, int>(db, isReadOnly: false);
