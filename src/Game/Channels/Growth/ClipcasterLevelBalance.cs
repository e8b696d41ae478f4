namespace Clipcaster.Game.Channels;

/// <summary>What a level of creators is worth.</summary>
public sealed class ClipcasterLevelBalance : DAOData<int>
{
    public ClipcasterLevel level { get; init; }
    public int clipcaster_value { get; init; }
    public int video_rating_max_score { get; init; }
}

public sealed class ClipcasterLevelBalanceDAO(DAO db) : DAOTable<ClipcasterLevelBalance, int>(db, isReadOnly: true)
{
    public ClipcasterLevelBalance? GetByLevel(ClipcasterLevel level) => First(row => row.level == level);
}
