namespace Clipcaster.Game.World;

/// <summary>A place that can be visited.</summary>
public sealed class SceneRow : DAOData<SceneType>
{
    public bool enabled { get; init; }
    public bool is_shop { get; init; }
    public string locale_name { get; init; } = "";
    public bool is_dron_restricted { get; init; }
    public Town town { get; init; }
}

public sealed class SceneDAO(DAO db) : DAOTable<SceneRow, SceneType>(db, isReadOnly: true, "Scene");
