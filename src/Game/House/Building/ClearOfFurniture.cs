using System.Numerics;

namespace Clipcaster.Game.House;

/// <summary>For a small thing on the home's floor, such as a parcel: where furniture has taken its place, it lies on the nearest floor that one can walk to.</summary>
public sealed class ClearOfFurniture : Component
{
    const int Cells = 2;

    /// <summary>Where the thing lies while nothing is in the way. Read once the home has loaded, since its size moves the place.</summary>
    Vector3? usualPlace;

    protected override void WhenEnabled() => HouseEditor.OnEndEdition += Settle;

    protected override void WhenDisabled() => HouseEditor.OnEndEdition -= Settle;

    void Settle(IReadOnlyList<PositionAnchorHome> _)
    {
        var plan = HouseEditor.Instance!.Plan;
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
        // In a room whose door is walled in it can at least be seen.
        var found = ways.Reached(free).Concat(free).FirstOrDefault(wanted);
        Object.Position = found == wanted ? usual : plan.Origin + HouseEditorGrid.GetMiddleOf(found);
    }
}
