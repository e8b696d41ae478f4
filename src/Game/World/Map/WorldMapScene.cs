namespace Clipcaster.Game.World;

/// <summary>The spot at which the map shows a scene.</summary>
public sealed class WorldMapScene : DAOData<int>
{
    public SceneType scene { get; init; }
    public EMapSpot map_spot { get; init; }
}

public sealed class WorldMapSceneDAO(DAO db) : DAOTable<WorldMapScene, int>(db, isReadOnly: true);
