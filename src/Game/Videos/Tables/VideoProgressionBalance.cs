using Clipcaster.Game.Data;

namespace Clipcaster.Game.Videos.Tables;

/// <summary>A named number of the progress of videos.</summary>
public sealed class VideoProgressionBalance : DAOData<string>
{
    public float value { get; init; }
}
