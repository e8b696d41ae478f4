namespace Clipcaster.Game.House;

/// <summary>
/// The ways through one room, from its door to what the player must be able to get at. It reckons with whole
/// footprints, so a way that is open here is open among the models, which are smaller.
/// </summary>
sealed class RoomWays
{
    /// <summary>Cells that somebody needs to pass.</summary>
    const int Width = 3;

    readonly GridArea door;
    readonly HashSet<(int X, int Y)> standingRoom = [];

    public RoomWays(GridArea room, GridArea door, List<GridArea> obstacles)
    {
        this.door = door;
        foreach (var (x, y) in room.Cells)
            if (room.Contains(Body(x, y)) && !obstacles.Exists(Body(x, y).Overlaps))
                standingRoom.Add((x, y));
    }

    /// <summary>Those of the goals that can be walked to while one more thing stands in the room.</summary>
    public List<GridArea> Reached(IEnumerable<GridArea> goals, GridArea newObstacle = default)
    {
        var open = new Stack<(int X, int Y)>(door.Grown(Width).Cells.Where(cell => Body(cell.X, cell.Y).Overlaps(door)));
        var trodden = new HashSet<(int X, int Y)>();
        while (open.TryPop(out var at))
            if (standingRoom.Contains(at) && !Body(at.X, at.Y).Overlaps(newObstacle) && trodden.Add(at))
                foreach (var next in (ReadOnlySpan<(int, int)>)[(at.X - 1, at.Y), (at.X + 1, at.Y), (at.X, at.Y - 1), (at.X, at.Y + 1)])
                    open.Push(next);
        return [.. goals.Where(goal => trodden.Any(cell => Body(cell.X, cell.Y).Overlaps(goal)))];
    }

    static GridArea Body(int x, int y) => new(x, y, Width, Width);
}
