namespace Clipcaster.Game.Videos;

/// <summary>The score from which a clip has this quality.</summary>
public sealed class VideoClipBalance : DAOData<VideoClipQuality>
{
    public int min_score { get; init; }
}

public sealed class VideoClipBalanceDAO(DAO db) : DAOTable<VideoClipBalance, VideoClipQuality>(db, isReadOnly: true);
