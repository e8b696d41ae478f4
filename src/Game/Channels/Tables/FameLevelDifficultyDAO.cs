using Clipcaster.Game.Data;

namespace Clipcaster.Game.Channels.Tables;

public sealed class FameLevelDifficultyDAO(DAO db) : DAOTable<FameLevelDifficulty, DifficultyLevel>(db, isReadOnly: true);
