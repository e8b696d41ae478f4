namespace Clipcaster.Game.World;

/// <summary>A place that can be visited.</summary>
public sealed class SceneRow : DAOData<SceneType>
{
    public bool enabled { get; init; }
    public bool is_shop { get; init; }
    public string locale_name { get; init; } = "";
    public bool is_dron_restricted { get; init; }
    public Town town { get; init; }

    /// <summary>When its door is open, such as "10-20"; empty for always. By this a mission knows it from across town.</summary>
    public string hours { get; init; } = "";
}

public sealed class SceneDAO(DAO db) : DAOTable<SceneRow, SceneType>(db, isReadOnly: true, "Scene");
