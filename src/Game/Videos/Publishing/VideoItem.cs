namespace Clipcaster.Game.Videos;

/// <summary>An item shown in a video.</summary>
public sealed class VideoItem : DAOData<int>
{
    public int id_video { get; set; }
    public string id_item { get; set; } = "";
    public string requirement_id { get; set; } = "";
}

public sealed class VideoItemDAO(DAO db) : DAOTable<VideoItem, int>(db, isReadOnly: false)
{
    /// <summary>What a video is about, if it shows several.</summary>
    public VideoItem? GetFirst(int video) => All(row => row.id_video == video).MinBy(row => row.id);
}
