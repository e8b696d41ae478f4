using Clipcaster.Game.Data;

namespace Clipcaster.Game.World.Tables;

/// <summary>A spot of the map the player knows.</summary>
public sealed class WorldMapData : DAOData<int>
{
    public EMapSpot map_spot { get; set; }
    public bool viewed { get; set; }
}
