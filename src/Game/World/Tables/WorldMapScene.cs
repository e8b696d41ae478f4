using Clipcaster.Game.Data;

namespace Clipcaster.Game.World.Tables;

/// <summary>The spot at which the map shows a scene.</summary>
public sealed class WorldMapScene : DAOData<int>
{
    public SceneType scene { get; init; }
    public EMapSpot map_spot { get; init; }
}
