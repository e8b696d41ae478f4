namespace Clipcaster.Game.World;

public sealed class WorldMapSpot : DAOData<EMapSpot>
{
    public string icon { get; init; } = "";
    public string locale_name { get; init; } = "";
    public SceneType scene { get; init; }
}

public sealed class WorldMapSpotDAO(DAO db) : DAOTable<WorldMapSpot, EMapSpot>(db, isReadOnly: true);
