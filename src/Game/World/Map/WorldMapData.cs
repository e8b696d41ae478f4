namespace Clipcaster.Game.World;

/// <summary>A spot of the map the player knows.</summary>
public sealed class WorldMapData : DAOData<int>
{
    public EMapSpot map_spot { get; set; }
    public bool viewed { get; set; }
}

public sealed class WorldMapDataDAO(DAO db) : DAOTable<WorldMapData, int>(db, isReadOnly: false);
