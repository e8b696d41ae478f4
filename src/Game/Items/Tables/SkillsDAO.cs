using Clipcaster.Game.Data;

namespace Clipcaster.Game.Items.Tables;

public sealed class SkillsDAO(DAO db) : DAOTable<Skills, SkillId>(db, isReadOnly: true);
