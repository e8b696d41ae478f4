namespace Clipcaster.Game.House;

/// <summary>
/// The ways through one room, from its door to what the player must be able to get at. It reckons with whole
/// footprints, so a way that is open here is open among the models, which are smaller.
/// </summary>
sealed class RoomWays
{
    /// <summary>The width of a passage that a person needs, in cells.</summary>
    public const int Width = 3;

    readonly GridArea door;
    readonly List<GridArea> obstacles;
    readonly HashSet<(int X, int Y)> standingRoom = [];

    public RoomWays(FloorPlan plan, GridArea room)
    {
        door = plan.DoorsOf(room).FirstOrDefault();
        obstacles = [.. plan.Middle.GetItemsInArea(room).Select(HouseEditorGrid.GetFootprint), .. plan.AreasOf(LockedAreaType.Stairs)];
        foreach (var (x, y) in room.Cells)
            if (room.Contains(Body(x, y)) && IsFree(Body(x, y)))
                standingRoom.Add((x, y));
    }

    public bool IsFree(GridArea area) => !obstacles.Exists(area.Overlaps);

    /// <summary>The goals that can still be walked to when one more thing stands in the room.</summary>
    /// <param name="from">Where the way begins, if not at the door.</param>
    public List<GridArea> Reached(IEnumerable<GridArea> goals, GridArea newObstacle = default, GridArea? from = null)
    {
        var open = new Stack<(int X, int Y)>(Touching(from ?? door).Cells);
        var trodden = new HashSet<(int X, int Y)>();
        while (open.TryPop(out var at))
            if (standingRoom.Contains(at) && !Body(at.X, at.Y).Overlaps(newObstacle) && trodden.Add(at))
                foreach (var next in (ReadOnlySpan<(int, int)>)[(at.X - 1, at.Y), (at.X + 1, at.Y), (at.X, at.Y - 1), (at.X, at.Y + 1)])
                    open.Push(next);
        return [.. goals.Where(goal => Touching(goal).Cells.Any(trodden.Contains))];
    }

    static GridArea Body(int x, int y) => new(x, y, Width, Width);

    /// <summary>The cells at which a body overlaps an area.</summary>
    static GridArea Touching(GridArea area) => new(area.x - Width + 1, area.y - Width + 1, area.width + Width - 1, area.height + Width - 1);
}
