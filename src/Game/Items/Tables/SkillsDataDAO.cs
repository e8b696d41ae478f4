using Clipcaster.Game.Data;

namespace Clipcaster.Game.Items.Tables;

public sealed class SkillsDataDAO(DAO db) : DAOTable<SkillsData, int>(db, isReadOnly: false);
