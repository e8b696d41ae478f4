namespace Clipcaster.Game.Channels;

/// <summary>How an action changes the engagement of the subscribers.</summary>
public sealed class SubsEngagement : DAOData<EngagementAction>
{
    public int value { get; init; }
    public int DailyLimit { get; init; }
    public string comments_key { get; init; } = "";
    public int comments_amount { get; init; }
}

public sealed class SubsEngagementDAO(DAO db) : DAOTable<SubsEngagement, EngagementAction>(db, isReadOnly: true);
