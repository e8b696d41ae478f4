namespace Clipcaster.Game.Core;

/// <summary>An achievement and when it unlocks.</summary>
public sealed class Achievements : DAOData<GameAchievement>
{
    public int Events { get; init; }
    public bool LessIsBetter { get; init; }
}

public sealed class AchievementsDAO(DAO db) : DAOTable<Achievements, GameAchievement>(db, isReadOnly: true);
