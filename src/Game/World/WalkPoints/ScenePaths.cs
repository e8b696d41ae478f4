using System.Numerics;

namespace Clipcaster.Game.World;

/// <summary>The ways between all walk points of the world, also of places that are not loaded.</summary>
public sealed class ScenePaths : DataAsset
{
    readonly Dictionary<string, WalkPointNode> byName = [];
    List<WalkPoint> walkpointsOnTheScene = [];

    [Authored]
    List<WalkPointNode> wpNodes = [];

    /// <summary>The ways of the running game, once the settings have brought them up.</summary>
    public static ScenePaths? get => GameHost.Current.Get<Slot>().Paths;

    public IReadOnlyList<WalkPoint> WalkpointsOnTheScene => walkpointsOnTheScene;

    public void Initialize(Action? onFinished = null)
    {
        Host.Get<Slot>().Paths = this;
        byName.Clear();
        foreach (var node in wpNodes)
            byName.TryAdd(node.name, node);
        foreach (var place in wpNodes.GroupBy(node => node.scene))
        foreach (var from in place)
        foreach (var to in place)
            if (from != to && !from.walkpointsConnected.Exists(way => way.name == to.name))
                from.walkpointsConnected.Add(new WalkpointsDistances(from, to));
        foreach (var way in wpNodes.SelectMany(node => node.walkpointsConnected))
            way.Link(byName.GetValueOrDefault(way.name));
        InitWalkpointsOnTheScene();
        onFinished?.Invoke();
    }

    /// <summary>Looks again which walk points are loaded.</summary>
    public void InitWalkpointsOnTheScene() => walkpointsOnTheScene = Host.Scenes.FindAll<WalkPoint>();

    /// <summary>Closes the homes of the other towns to everyone who walks, and opens that of this one.</summary>
    public void LockOtherHomePaths(Town currentTown)
    {
        string own = EntranceOf(currentTown);
        foreach (var way in wpNodes.SelectMany(node => node.walkpointsConnected))
            way.IsLocked =
                own != ""
                && way.name != own
                && (way.name == EntranceOf(Town.Center) || way.name == EntranceOf(Town.Port) || way.name == EntranceOf(Town.CityHall));
    }

    /// <summary>The way with the fewest steps; null when there is none or both are the same.</summary>
    public PathData? GetPath(WalkPointName start, WalkPointName end)
    {
        if (start == end)
            return null;
        var (from, to) = (Find(start), Find(end));
        var nodes = Pathfinder.GetPath(from, to);
        if (nodes == null)
        {
            Log.Error($"Path not found :: Start = \"{start}\" [{from?.walkpointsConnected.Count}] -> Final = \"{end}\" [{to?.walkpointsConnected.Count}]");
            return null;
        }
        var path = new PathData(start);
        for (int i = 1; i < nodes.Count; i++)
        {
            var back = nodes[i].walkpointsConnected.Find(way => way.name == nodes[i - 1].name);
            if (back == null)
                Log.Warning($"Not Found connection from {nodes[i].name} to {nodes[i - 1].name}");
            else
                path.nodes.Add(new WalkPointConnection(nodes[i].wpName, nodes[i].scene, back.distance));
        }
        return path;
    }

    public WalkPoint? GetWalkPoint(WalkPointName? name) =>
        name == null ? null : walkpointsOnTheScene.Find(point => point.Exists() && point.Name == name.ToString()) ?? name.FindWalkPoint();

    public WalkPoint? GetRandomWalkpointInScene(WalkPoint? except)
    {
        var others = walkpointsOnTheScene.FindAll(point => point.Exists() && point != except);
        return others.Count == 0 ? null : Host.Random.Pick(others);
    }

    public WalkPointName? GetNearestWalkPoint(Vector3 position) =>
        walkpointsOnTheScene.Where(point => point.Exists()).MinBy(point => (point.Object.Position - position).LengthSquared())?.wpName;

    public IEnumerable<string> GetWalkPointsInScene(SceneType scene) => wpNodes.Where(node => node.scene == scene).Select(node => node.name);

    public IEnumerable<string> GetAllWalkPoints() => wpNodes.Select(node => node.name);

    public WalkPointNode? Find(WalkPointName name) => byName.GetValueOrDefault(name.ToString());

    /// <summary>Name of the walk point before the player's home in this town.</summary>
    static string EntranceOf(Town town) => town is Town.Center or Town.Port or Town.CityHall ? $"Home_Street{town}_Enter" : "";

    static GameHost Host => GameHost.Current;

    sealed class Slot
    {
        public ScenePaths? Paths;
    }
}
