namespace Clipcaster.Game.Channels;

/// <summary>How a channel of this size grows by video rating.</summary>
public sealed class FollowersBalance : DAOData<int>
{
    public long followers { get; init; }
    public float rating_s { get; init; }
    public float rating_a { get; init; }
    public float rating_b { get; init; }
    public float rating_c { get; init; }
    public float rating_d { get; init; }
    public float rating_e { get; init; }
    public float rating_f { get; init; }
    public float followers_factor { get; init; }
    public float money_factor { get; init; }
}

public sealed class FollowersBalanceDAO(DAO db) : DAOTable<FollowersBalance, int>(db, isReadOnly: true);
