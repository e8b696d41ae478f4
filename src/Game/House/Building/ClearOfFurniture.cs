using System.Numerics;

namespace Clipcaster.Game.House;

/// <summary>
/// For a small thing on the home's floor, such as a parcel: where furniture has taken its place or hides it, it lies on the nearest floor
/// that one sees and can walk to.
/// </summary>
public sealed class ClearOfFurniture : Component
{
    const int Cells = 2;

    /// <summary>What has to be seen of the thing, from its place on the floor: a point just above its middle.</summary>
    static readonly Vector3 middle = new(0, 0.2f, 0);

    /// <summary>Where the camera is when one comes in, from the thing's usual place. By the home's size, the door is to the right or to the left of that.</summary>
    static readonly Vector3[] cameras = [new(0.7f, 2.75f, 5.4f), new(-0.7f, 2.75f, 5.4f)];

    /// <summary>Where the thing lies while nothing is in the way. Read once the home has loaded, since its size moves the place.</summary>
    Vector3? usualPlace;

    protected override void WhenEnabled() => HouseEditor.OnEndEdition += Settle;

    protected override void WhenDisabled() => HouseEditor.OnEndEdition -= Settle;

    void Settle(IReadOnlyList<PositionAnchorHome> _)
    {
        var home = HouseEditor.Instance!;
        var plan = home.Plan;
        var usual = usualPlace ??= Object.Position;
        var corner = HouseEditorGrid.GetCellAt(usual - plan.Origin) - new Vector2(Cells / 2f);
        var wanted = new GridArea((int)MathF.Round(corner.X), (int)MathF.Round(corner.Y), Cells, Cells);
        var room = plan.GetRoomArea(plan.GetRoomAt(usual));
        var ways = new RoomWays(plan, room);
        var free = room
            .Cells.OrderBy(cell => Math.Abs(cell.X - wanted.x) + Math.Abs(cell.Y - wanted.y))
            .Select(cell => wanted with { x = cell.X, y = cell.Y })
            .Where(place => room.Contains(place) && ways.IsFree(place) && !plan.DoorsOf(room).Any(place.Overlaps))
            .ToList();
        var reached = ways.Reached(free);
        var pointer = new HandPointer(home);
        // A crammed home may hide it all the same, and in a room whose door is walled in nobody can reach it.
        var found = reached.Where(IsSeen).Concat(reached).Concat(free).FirstOrDefault(wanted);
        Object.Position = PositionOf(found);

        Vector3 PositionOf(GridArea place) => place == wanted ? usual : plan.Origin + HouseEditorGrid.GetMiddleOf(place);

        bool IsSeen(GridArea place) =>
            PositionOf(place) + middle is var seen && cameras.All(camera => pointer.GetPointedItem(seen, usual + camera - seen) == null);
    }
}
