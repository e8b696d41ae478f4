using Clipcaster.Game.Data;

namespace Clipcaster.Game.Channels.Tables;

/// <summary>The fame up to which a difficulty holds.</summary>
public sealed class FameLevelDifficulty : DAOData<DifficultyLevel>
{
    public int max_fame_level { get; init; }
}
