using System.Numerics;

namespace Clipcaster.Game.World;

/// <summary>
/// The ways between all walk points of the world, also of places that are not loaded. The points are those that the
/// scenes hold, and within a place everybody can walk from each to each other one.
/// </summary>
public sealed class ScenePaths : DataAsset, IChecked
{
    List<WalkPoint> walkpointsOnTheScene = [];
    Pathfinder pathfinder = new(points: 0);

    [Authored]
    List<Passage> passages = [];

    /// <summary>Points at which no way starts or ends.</summary>
    [Authored]
    List<WalkPointName> blocked = [];

    List<WalkPointNode> wpNodes => field ??= ReadPlaces();
    Dictionary<string, WalkPointNode> byName => field ??= ByName(wpNodes);

    /// <summary>The ways of the running game, once the settings have brought them up.</summary>
    public static ScenePaths? get => GameHost.Current.Get<Slot>().Paths;

    public void Initialize(Action? onFinished = null)
    {
        Host.Get<Slot>().Paths = this;
        InitWalkpointsOnTheScene();
        onFinished?.Invoke();
    }

    /// <summary>Finds the walk points of the loaded places again.</summary>
    public void InitWalkpointsOnTheScene() => walkpointsOnTheScene = Host.Scenes.FindAll<WalkPoint>();

    /// <summary>Whether a door, another way out or a roof of the loaded places is as near as this.</summary>
    public bool IsNearShelter(Vector3 place, float reach)
    {
        foreach (var point in walkpointsOnTheScene)
            if ((point.isEnterExit || point.isSheltered) && point.Exists() && Vector3.DistanceSquared(point.Object.Position, place) < reach * reach)
                return true;
        return false;
    }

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
        var path = new PathData(start);
        return AddPath(start, end, path) ? path : null;
    }

    /// <summary>Adds the same way to one that comes from its start or leads on there; false when there is none.</summary>
    public bool AddPath(WalkPointName start, WalkPointName end, PathData path)
    {
        if (start == end)
            return false;
        var (from, to) = (Find(start), Find(end));
        var nodes = pathfinder.GetPath(from, to);
        if (nodes == null)
        {
            Log.Error($"Path not found :: Start = \"{start}\" [{from?.walkpointsConnected.Count}] -> Final = \"{end}\" [{to?.walkpointsConnected.Count}]");
            return false;
        }
        for (int i = 1; i < nodes.Count; i++)
        {
            if (nodes[i].WayTo(nodes[i - 1]) is not { } back)
                Log.Warning($"Not Found connection from {nodes[i].name} to {nodes[i - 1].name}");
            else
                path.nodes.Add(new WalkPointConnection(nodes[i].wpName, nodes[i].scene, back.distance));
        }
        return true;
    }

    /// <summary>The door, gate or tram stop by which one leaves a place for another; none if no way leads there.</summary>
    public WalkPointName? GetWayOut(SceneType from, SceneType to)
    {
        // Backwards from the goal, place by place, so that the first way found has the fewest doors.
        List<SceneType> reached = [to];
        for (int i = 0; i < reached.Count; i++)
            foreach (var door in wpNodes.Where(node => !reached.Contains(node.scene) && LeadsInto(node, reached[i])))
            {
                if (door.scene == from)
                    return door.wpName;
                reached.Add(door.scene);
            }
        return null;
    }

    public WalkPoint? GetWalkPoint(WalkPointName? name)
    {
        foreach (var point in walkpointsOnTheScene)
            if (point.Exists() && point.Name == name?.ToString())
                return point;
        return name?.FindWalkPoint();
    }

    public IEnumerable<string> GetAllWalkPoints() => wpNodes.Select(node => node.name);

    public WalkPointNode? Find(WalkPointName name) => byName.GetValueOrDefault(name.ToString());

    public string? FindProblem() =>
        wpNodes.Find(node => byName[node.name] != node) is { } twin
            ? $"Two walk points are called '{twin.name}', in {byName[twin.name].scene} and in {twin.scene}."
            : null;

    List<WalkPointNode> ReadPlaces()
    {
        var nodes = new List<WalkPointNode>();
        foreach (var scene in Enum.GetValues<SceneType>())
        {
            var place = (
                from folder in new[] { "Scenes/", "Places/" }
                from point in Host.Assets.Locate<WalkPoint>(folder + scene)
                let kind = blocked.Contains(new WalkPointName(point.Name)) ? NodeType.Blocked : NodeType.Open
                select new WalkPointNode(point.Name, scene, new Vector2(point.Position.X, point.Position.Z), kind)
            ).ToList();
            foreach (var from in place)
                from.walkpointsConnected.AddRange(place.Where(to => to != from).Select(to => new WalkpointsDistances(to, Vector2.Distance(from.at, to.at))));
            nodes.AddRange(place);
        }
        var named = ByName(nodes);
        foreach (var passage in passages)
            if (named.TryGetValue(passage.from.ToString(), out var from) && named.TryGetValue(passage.to.ToString(), out var to))
            {
                from.walkpointsConnected.Add(new WalkpointsDistances(to, passage.metres));
                to.walkpointsConnected.Add(new WalkpointsDistances(from, passage.metres));
            }
        pathfinder = new(nodes.Count);
        return nodes;
    }

    /// <summary>The home has a door in every town, and only that of the player's own is open.</summary>
    bool LeadsInto(WalkPointNode door, SceneType place) =>
        door.walkpointsConnected.Exists(way =>
            !way.IsLocked
            && byName[way.name] is var beyond
            && beyond.scene == place
            && beyond.walkpointsConnected.Exists(back => back.name == door.name && !back.IsLocked)
        );

    static Dictionary<string, WalkPointNode> ByName(List<WalkPointNode> nodes) => nodes.DistinctBy(node => node.name).ToDictionary(node => node.name);

    /// <summary>Name of the walk point before the player's home in this town.</summary>
    static string EntranceOf(Town town) => town is Town.Center or Town.Port or Town.CityHall ? $"Home_Street{town}_Enter" : "";

    static GameHost Host => GameHost.Current;

    sealed class Slot
    {
        public ScenePaths? Paths;
    }
}
