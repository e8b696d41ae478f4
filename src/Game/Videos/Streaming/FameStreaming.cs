namespace Clipcaster.Game.Videos;

/// <summary>What a stream of this score earns.</summary>
public sealed class FameStreaming : DAOData<int>
{
    public float score { get; init; }
    public string score_name { get; init; } = "";
    public int xp { get; init; }
}

public sealed class FameStreamingDAO(DAO db) : DAOTable<FameStreaming, int>(db, isReadOnly: true);
