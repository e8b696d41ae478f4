namespace Clipcaster.Game.Channels;

/// <summary>What a stream of this score earns.</summary>
public sealed class FameStreaming : DAOData<int>
{
    public float score { get; init; }
    public string score_name { get; init; } = "";
    public int xp { get; init; }
}

public sealed class FameStreamingDAO(DAO db) : DAOTable<FameStreaming, int>(db, isReadOnly: true)
{
    /// <summary>The band that holds a stream's score; none below the lowest.</summary>
    public FameStreaming? GetFameStreaming(int score) => All(band => band.score <= score).MaxBy(band => band.score);
}
