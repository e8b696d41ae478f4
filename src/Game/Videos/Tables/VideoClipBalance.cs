using Clipcaster.Game.Data;

namespace Clipcaster.Game.Videos.Tables;

/// <summary>The score from which a clip has this quality.</summary>
public sealed class VideoClipBalance : DAOData<VideoClipQuality>
{
    public int min_score { get; init; }
}
