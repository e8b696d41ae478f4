namespace Clipcaster.Game.Career;

/// <summary>What videos of a collaborator of this tier bring.</summary>
public sealed class NetworkCCBalance : DAOData<int>
{
    public TierCC tier { get; init; }
    public int min_fame_level { get; init; }
    public int max_fame_level { get; init; }
    public float xp_reward { get; init; }
    public float followers_reward { get; init; }
    public float duration_in_hours { get; init; }
    public int max_video_amount { get; init; }
}

public sealed class NetworkCCBalanceDAO(DAO db) : DAOTable<NetworkCCBalance, int>(db, isReadOnly: true);
