using Clipcaster.Game.Data;

namespace Clipcaster.Game.Channels.Tables;

public sealed class ChannelGenerationDAO(DAO db) : DAOTable<ChannelGeneration, int>(db, isReadOnly: true);
