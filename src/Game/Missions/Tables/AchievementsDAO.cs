using Clipcaster.Game.Core;
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Missions.Tables;

public sealed class AchievementsDAO(DAO db) : DAOTable<Achievements, GameAchievement>(db, isReadOnly: true);
