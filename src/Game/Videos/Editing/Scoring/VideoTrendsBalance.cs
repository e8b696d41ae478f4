namespace Clipcaster.Game.Videos;

/// <summary>The trend score from which a grade applies.</summary>
public sealed class VideoTrendsBalance : DAOData<int>
{
    public float threshold { get; init; }
}

public sealed class VideoTrendsBalanceDAO(DAO db) : DAOTable<VideoTrendsBalance, int>(db, isReadOnly: true);
