using Clipcaster.Game.Data;

namespace Clipcaster.Game.Channels.Tables;

/// <summary>What a stream of this score earns.</summary>
public sealed class FameStreaming : DAOData<int>
{
    public float score { get; init; }
    public string score_name { get; init; } = "";
    public int xp { get; init; }
}
