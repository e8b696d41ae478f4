using Clipcaster.Game.Data;

namespace Clipcaster.Game.Items.Tables;

public sealed class SetupScoreDAO(DAO db) : DAOTable<SetupScore, int>(db, isReadOnly: true);
