namespace Clipcaster.Game.House;

/// <summary>Home points needed for a number of stars: the first row is for one star, the next for two, and so on.</summary>
public sealed class SetupScore : DAOData<int>
{
    public int goal_home_points { get; init; }
    public int stars { get; init; }
    public HouseLevel house_level { get; init; }
    public int rank_limit { get; init; }
}

public sealed class SetupScoreDAO(DAO db) : DAOTable<SetupScore, int>(db, isReadOnly: true);
