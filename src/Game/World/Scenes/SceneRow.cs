using Clipcaster.Game.Input;

namespace Clipcaster.Game.World;

/// <summary>A place that can be visited.</summary>
public sealed class SceneRow : DAOData<SceneType>
{
    public bool enabled { get; init; }
    public bool is_shop { get; init; }
    public string locale_name { get; init; } = "";
    public bool is_dron_restricted { get; init; }
    public Town town { get; init; }

    /// <summary>Whether the drone needs daylight there, known from across town. The place itself has it as its style.</summary>
    public bool is_outdoors { get; init; }

    /// <summary>When its door is open, such as "10-20"; empty for always. By this a mission knows it from across town.</summary>
    public string hours { get; init; } = "";

    /// <summary>The same to count with; null for always.</summary>
    public ShownHours? OpenHours => hours == "" ? null : ShownHours.Parse(hours);
}

public sealed class SceneDAO(DAO db) : DAOTable<SceneRow, SceneType>(db, isReadOnly: true, "Scene"), IChecked
{
    static AssetStore Assets => GameHost.Current.Assets;

    string? IChecked.FindProblem() => GetIdsList().Select(FindLack).FirstOrDefault(problem => problem != null);

    /// <summary>Without one of these the place would load, and leave the player in the dark or nobody a way there.</summary>
    static string? FindLack(SceneType place) =>
        Lack<Loader>(place) ?? Lack<SceneConfig>(place) ?? Lack<CameraManager>(place) ?? Lack<WalkPoint>(place) ?? LackOfWay(place);

    static string? Lack<T>(SceneType place)
        where T : Component => Assets.Locate<T>("Scenes/" + place).Any() ? null : $"Scenes/{place}.xml needs an object with a {typeof(T).Name}.";

    static string? LackOfWay(SceneType place) =>
        place == SceneType.Home_Basic || Assets.Load<ScenePaths>("ScenePaths")?.GetWayOut(SceneType.Home_Basic, place) != null
            ? null
            : $"No passage of ScenePaths.xml leads to {place}.";
}
