using Clipcaster.Game.Data;

namespace Clipcaster.Game.Videos.Tables;

/// <summary>A deck of clips.</summary>
public sealed class Record_ClipsDeck : DAOData<ClipsDeckType>
{
    public int value { get; init; }
}
