using Clipcaster.Game.Data;

namespace Clipcaster.Game.Videos.Tables;

/// <summary>The trend score from which a grade applies.</summary>
public sealed class VideoTrendsBalance : DAOData<int>
{
    public float threshold { get; init; }
}
