using Clipcaster.Game.Data;

namespace Clipcaster.Game.House.Tables;

public sealed class ComputerStageDAO(DAO db) : DAOTable<ComputerStage, int>(db, isReadOnly: true);
