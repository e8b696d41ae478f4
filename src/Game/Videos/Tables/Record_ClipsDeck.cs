using Clipcaster.Game.Data;

namespace Clipcaster.Game.Videos.Tables;

public sealed class Record_ClipsDeck : DAOData<ClipsDeckType>
{
    public int value { get; init; }
}
