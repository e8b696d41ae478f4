/*
 * Keeps the walkable mesh as square tiles and answers where one can stand and how to get
 * somewhere. Shapes that are added, removed or moved mark the squares around them as dirty;
 * Refresh rebuilds those through NavMeshBuilder and links their pieces to the neighbours. Sample
 * refreshes before it searches, and the path questions begin with Sample, so they see the current
 * mesh. A path also needs island numbers, renewed when the mesh has changed, and leaves the search
 * itself to PathFinder. Agents steer in Update after a refresh and settle in LateUpdate.
 */
using System.Numerics;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Navigation;

/// <summary>
/// The ground that can be walked on, made of the scene's areas less its obstacles. Only the squares around something
/// that has changed are made anew, right before the next question, so answers are never out of date.
/// </summary>
public sealed class NavigationWorld : IHostService
{
    /// <summary>Mask of all kinds of ground.</summary>
    public const int AllAreas = -1;

    /// <summary>A step between two areas that is higher than this cannot be taken.</summary>
    const float HighestStep = 0.4f;

    readonly List<NavArea> areas = [];
    readonly List<NavObstacle> obstacles = [];
    /// <summary>
    /// Holds squares with at least one piece; a missing key means there is nothing to walk on.
    /// </summary>
    readonly Dictionary<(int X, int Z), NavTile> tiles = [];
    /// <summary>
    /// Squares to rebuild at the next Refresh, whether or not they have a tile yet.
    /// </summary>
    readonly HashSet<(int X, int Z)> dirty = [];
    /// <summary>
    /// The position in this list is the area index stored in the pieces, so names are appended and
    /// never moved or removed.
    /// </summary>
    readonly List<string> kinds = ["", "Wood", "Sand", "Marmol", "Tierra"];
    readonly List<NavAgent> agents = [];
    readonly PathFinder finder = new();
    float bodyRadius = 0.25f;
    /// <summary>
    /// Set by a rebuild and cleared by NumberIslands, so the numbering is done when a path asks for
    /// it and not after each change.
    /// </summary>
    bool islandsAreOld;

    /// <summary>How far from walls and obstacles the middle of a character stays.</summary>
    public float BodyRadius
    {
        get => bodyRadius;
        set
        {
            if (bodyRadius == value)
                return;
            bodyRadius = value;
            dirty.UnionWith(tiles.Keys);
        }
    }

    /// <summary>Counts up whenever some ground is made anew.</summary>
    internal int Version { get; private set; }
    internal List<NavAgent> Agents => agents;

    static NavigationWorld World => GameHost.Current.Get<NavigationWorld>();

    void IHostService.Attach(GameHost host)
    {
        host.On(
            FramePhase.Update,
            () =>
            {
                // Comes before steering, so agents do not steer over pieces that are about to be
                // replaced.
                Refresh();
                Each(static agent => agent.Steer());
            }
        );
        host.On(FramePhase.LateUpdate, () => Each(static agent => agent.Settle()));
    }

    /// <summary>The number of a kind of ground, -1 when there is none of this name. Its mask is one shifted left by it.</summary>
    public static int AreaIndex(string kind) => World.kinds.IndexOf(kind);

    /// <summary>The walkable place nearest to a point, within a distance.</summary>
    public static bool SamplePosition(Vector3 point, float distance, out NavPoint found, int mask = AllAreas) =>
        World.Sample(point, distance, mask, out found, out _);

    /// <summary>The way between two places; each may lie up to <paramref name="slack"/> metres beside the ground.</summary>
    public static NavPath FindPath(Vector3 from, Vector3 to, float slack = 2)
    {
        var path = new NavPath();
        World.FindPath(from, to, slack, path);
        return path;
    }

    /// <summary>Whether one can walk straight from one place to another.</summary>
    public static bool IsClear(Vector3 from, Vector3 to)
    {
        var world = World;
        // The start must lie within 0.1 m of the ground, and the straight walk must end exactly at
        // the goal. The goal's height plays no part, as x and z alone are compared.
        return world.Sample(from, 0.1f, AllAreas, out _, out var piece) && world.finder.Straight(piece!, Flat(from), Flat(to)) == Flat(to);
    }

    /// <summary>Whether anybody but this one stands or sits within so many metres of a place.</summary>
    public static bool IsTaken(Vector3 place, float within, SceneObject except)
    {
        // An agent with a radius of 0.01 or less counts just while it is seated. Distance is
        // measured between the objects' positions, height included.
        foreach (var agent in World.agents)
            if (agent.Object != except && (agent.IsSeated || agent.Radius > 0.01f) && Vector3.Distance(agent.Object.Position, place) < within)
                return true;
        return false;
    }

    internal static Vector2 Flat(Vector3 point) => new(point.X, point.Z);

    internal void FindPath(Vector3 from, Vector3 to, float slack, NavPath path)
    {
        // The caller's path is reused, so old corners go first. It stays Invalid and empty when
        // either end has no ground within the slack.
        path.corners.Clear();
        path.Status = NavPathStatus.Invalid;
        if (!Sample(from, slack, AllAreas, out var start, out var first) || !Sample(to, slack, AllAreas, out var goal, out var last))
            return;
        // Must follow both samples, since they may rebuild the mesh and make the numbers old.
        NumberIslands();
        path.Status = NavPathStatus.Complete;
        var end = Flat(goal.Position);
        // No links lead from one island to another, so the goal is replaced by the nearest place
        // on the island of the start.
        if (first!.Island != last!.Island)
        {
            path.Status = NavPathStatus.Partial;
            (last, end) = NearestOfIsland(first.Island, end);
        }
        foreach (var corner in finder.Find(first, Flat(start.Position), last, end))
            path.corners.Add(new Vector3(corner.X, HeightAt(corner, first), corner.Y));
    }

    /// <summary>Moves within the ground: the wish itself where it is walkable, else the place beside it that can be reached.</summary>
    internal Vector2 Slide(ref NavPolygon piece, Vector2 from, Vector2 wish) => finder.Slide(ref piece, from, wish);

    /// <summary>
    /// Allows an error of 1 mm, as the squared distance is compared with 1e-6.
    /// </summary>
    internal bool CanWalk(NavPolygon piece, Vector2 from, Vector2 to) => (finder.Straight(piece, from, to) - to).LengthSquared() < 1e-6f;

    internal bool Sample(Vector3 point, float distance, int mask, out NavPoint found, out NavPolygon? piece)
    {
        Refresh();
        found = default;
        piece = null;
        if (tiles.Count == 0)
            return false;
        var at = Flat(point);
        // Starting at the limit makes anything farther away drop out by the same comparison that
        // finds the nearest.
        float shortest = distance;
        // The square around the point may touch several tiles: x = 11 with distance 2 covers 9 to
        // 13, which is tiles 0 and 1.
        int x0 = Tile(at.X - distance),
            x1 = Tile(at.X + distance),
            z0 = Tile(at.Y - distance),
            z1 = Tile(at.Y + distance);
        for (int x = x0; x <= x1; x++)
        for (int z = z0; z <= z1; z++)
        {
            if (!tiles.TryGetValue((x, z), out var tile))
                continue;
            foreach (var candidate in tile.Polygons)
            {
                // Kind 2 has the mask 1 << 2 = 4 and is skipped when that bit is missing.
                if ((mask & (1 << candidate.Area)) == 0)
                    continue;
                var nearest = candidate.Nearest(at);
                float height = candidate.Height(nearest);
                // The nearest place is chosen from above, but its distance includes the height, so
                // a point on an upper floor finds that floor and not the one below.
                float away = (new Vector3(nearest.X, height, nearest.Y) - point).Length();
                // A piece exactly at the limit is still accepted if nothing was found before;
                // among equals the first stays.
                if (away > shortest || (piece != null && away == shortest))
                    continue;
                shortest = away;
                piece = candidate;
                found = new NavPoint(new Vector3(nearest.X, height, nearest.Y), 1 << candidate.Area, away);
            }
        }
        return piece != null;
    }

    internal void Add(NavShape shape)
    {
        if (shape is NavArea area)
            areas.Add(area);
        else if (shape is NavObstacle obstacle)
            obstacles.Add(obstacle);
        // Measured before Touch, which needs the bounds to know the squares.
        shape.Refresh();
        Touch(shape.Bounds);
    }

    internal void Remove(NavShape shape)
    {
        if (shape is NavArea area)
            areas.Remove(area);
        else if (shape is NavObstacle obstacle)
            obstacles.Remove(obstacle);
        // The bounds are those last measured, which is where the mesh still shows the shape.
        Touch(shape.Bounds);
    }

    internal void Add(NavAgent agent)
    {
        if (!agents.Contains(agent))
            agents.Add(agent);
    }

    internal void Remove(NavAgent agent) => agents.Remove(agent);

    /// <summary>
    /// Rounds down, so -0.5 falls into tile -1 and not 0. The clamp comes before the cast, so huge
    /// or infinite values still give a valid index and loops over tiles stay finite.
    /// </summary>
    static int Tile(float value) => (int)Math.Clamp(MathF.Floor(value / NavMeshBuilder.TileSize), -10_000, 10_000);

    void Each(Action<NavAgent> action)
    {
        // Runs by index because a foreach would throw if an action added or removed an agent.
        for (int i = 0; i < agents.Count; i++)
            action(agents[i]);
    }

    void Touch(Bounds bounds)
    {
        // A shape changes the ground beyond its own box, as edges keep the body's radius from it.
        // With 0.25 the margin is 0.6 m.
        bounds = bounds.Grown(bodyRadius * 2 + 0.1f);
        for (int x = Tile(bounds.Min.X); x <= Tile(bounds.Max.X); x++)
        for (int z = Tile(bounds.Min.Z); z <= Tile(bounds.Max.Z); z++)
            dirty.Add((x, z));
    }

    void Refresh()
    {
        for (int i = 0; i < areas.Count; i++)
            Refresh(areas[i]);
        for (int i = 0; i < obstacles.Count; i++)
            Refresh(obstacles[i]);
        if (dirty.Count == 0)
            return;
        foreach (var (x, z) in dirty)
        {
            // The old tile is marked for those who still hold one of its pieces.
            if (tiles.Remove((x, z), out var old))
                old.IsStale = true;
            var tile = new NavTile(x, z);
            NavMeshBuilder.Build(tile, areas, obstacles, bodyRadius, IndexOf);
            if (tile.Polygons.Count > 0)
                tiles[(x, z)] = tile;
        }
        // A second pass, because linking needs the new neighbours in place; in the first, a tile
        // could be linked to one that is replaced a moment later.
        foreach (var (x, z) in dirty)
            if (tiles.TryGetValue((x, z), out var tile))
                Link(tile);
            else
                Unlink(x, z);
        dirty.Clear();
        islandsAreOld = true;
        Version++;
    }

    void Refresh(NavShape shape)
    {
        var before = shape.Bounds;
        if (!shape.Refresh())
            return;
        // Both the squares it left and the ones it now covers have to be rebuilt.
        Touch(before);
        Touch(shape.Bounds);
    }

    /// <summary>
    /// Gives unknown names the next free number, where AreaIndex answers -1: the first new name
    /// gets 5.
    /// </summary>
    int IndexOf(string kind)
    {
        int index = kinds.IndexOf(kind);
        if (index >= 0)
            return index;
        kinds.Add(kind);
        return kinds.Count - 1;
    }

    void Link(NavTile tile)
    {
        foreach (var piece in tile.Polygons)
            piece.Links.Clear();
        for (int i = 0; i < tile.Polygons.Count; i++)
        for (int k = i + 1; k < tile.Polygons.Count; k++)
            Link(tile.Polygons[i], tile.Polygons[k]);
        // When two neighbours are both rebuilt, the first has already linked them. Its links to
        // this tile are removed here, or the loop below would enter them twice.
        Unlink(tile.X, tile.Z);
        foreach (var (x, z) in ((int, int)[])[(-1, 0), (1, 0), (0, -1), (0, 1)])
            if (tiles.TryGetValue((tile.X + x, tile.Z + z), out var neighbour))
                foreach (var one in tile.Polygons)
                foreach (var other in neighbour.Polygons)
                    Link(one, other);
    }

    /// <summary>Takes away what neighbours remember of this square.</summary>
    void Unlink(int atX, int atZ)
    {
        // Compares coordinates, not tile objects, so links into an already replaced tile go as
        // well.
        foreach (var (x, z) in ((int, int)[])[(-1, 0), (1, 0), (0, -1), (0, 1)])
            if (tiles.TryGetValue((atX + x, atZ + z), out var neighbour))
                foreach (var piece in neighbour.Polygons)
                    piece.Links.RemoveAll(link => link.To.Tile.X == atX && link.To.Tile.Z == atZ);
    }

    static void Link(NavPolygon one, NavPolygon other)
    {
        // A cheap test of the boxes that spares most pairs the comparison of all their sides.
        if (!one.IsNear(other))
            return;
        var a = one.Corners[^1];
        foreach (var b in one.Corners)
        {
            var c = other.Corners[^1];
            foreach (var d in other.Corners)
            {
                // Sides of neighbours run against each other. If one goes from x = 0 to 4 and the
                // other from 6 to 2, the passage is 2 to 4. The heights there must differ by less
                // than the highest step.
                if (NavPolygon.Shared(a, b, c, d) is var (from, to) && Math.Abs(one.Height(from) - other.Height(from)) < HighestStep)
                {
                    // Corners run against the clock, so whoever leaves has the first corner at the right hand.
                    one.Links.Add(new NavLink(other, to, from));
                    other.Links.Add(new NavLink(one, from, to));
                }
                c = d;
            }
            a = b;
        }
    }

    void NumberIslands()
    {
        if (!islandsAreOld)
            return;
        islandsAreOld = false;
        foreach (var tile in tiles.Values)
        foreach (var piece in tile.Polygons)
            piece.Island = 0;
        // Zero stands for not yet reached, so numbers start at 1.
        int island = 0;
        var open = new Stack<NavPolygon>();
        foreach (var tile in tiles.Values)
        foreach (var first in tile.Polygons)
        {
            if (first.Island != 0)
                continue;
            first.Island = ++island;
            open.Push(first);
            while (open.TryPop(out var piece))
                foreach (var link in piece.Links)
                    if (link.To.Island == 0)
                    {
                        // Numbered before it is pushed, so a piece reached over several links
                        // enters the stack once.
                        link.To.Island = island;
                        open.Push(link.To);
                    }
        }
    }

    (NavPolygon Piece, Vector2 At) NearestOfIsland(int island, Vector2 point)
    {
        // The island must have a piece, which holds for the caller because it passes the number of
        // the piece it starts from. Nearness is judged from above, without height.
        NavPolygon? best = null;
        var at = point;
        float shortest = float.PositiveInfinity;
        foreach (var tile in tiles.Values)
        foreach (var piece in tile.Polygons)
        {
            if (piece.Island != island)
                continue;
            var nearest = piece.Nearest(point);
            float distance = (nearest - point).LengthSquared();
            if (distance < shortest)
                (best, at, shortest) = (piece, nearest, distance);
        }
        return (best!, at);
    }

    float HeightAt(Vector2 at, NavPolygon otherwise)
    {
        if (tiles.TryGetValue((Tile(at.X), Tile(at.Y)), out var tile))
            foreach (var piece in tile.Polygons)
                if (piece.Contains(at))
                    return piece.Height(at);
        // When no piece of the square contains the point, for example by rounding at a border, the
        // plane of the given piece is extended to it.
        return otherwise.Height(at);
    }
}
