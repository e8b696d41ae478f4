using Clipcaster.Game.Data;

namespace Clipcaster.Game.World.Tables;

public sealed class WorldMapSpot : DAOData<EMapSpot>
{
    public string icon { get; init; } = "";
    public string locale_name { get; init; } = "";
    public SceneType scene { get; init; }
}
