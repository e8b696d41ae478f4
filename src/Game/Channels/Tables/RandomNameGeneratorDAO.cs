using Clipcaster.Game.Data;

namespace Clipcaster.Game.Channels.Tables;

public sealed class RandomNameGeneratorDAO(DAO db) : DAOTable<RandomNameGenerator, int>(db, isReadOnly: true);
