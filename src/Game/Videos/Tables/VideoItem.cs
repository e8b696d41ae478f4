using Clipcaster.Game.Data;

namespace Clipcaster.Game.Videos.Tables;

/// <summary>An item shown in a video.</summary>
public sealed class VideoItem : DAOData<int>
{
    public int id_video { get; set; }
    public string id_item { get; set; } = "";
    public string requirement_id { get; set; } = "";
}
