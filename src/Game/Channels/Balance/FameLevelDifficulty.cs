namespace Clipcaster.Game.Channels;

/// <summary>The fame up to which a difficulty holds.</summary>
public sealed class FameLevelDifficulty : DAOData<DifficultyLevel>
{
    public int max_fame_level { get; init; }
}

public sealed class FameLevelDifficultyDAO(DAO db) : DAOTable<FameLevelDifficulty, DifficultyLevel>(db, isReadOnly: true);
