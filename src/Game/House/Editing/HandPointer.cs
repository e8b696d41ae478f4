using System.Numerics;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.House;

/// <summary>What the mouse means in the home. Its line of sight is given by an origin and a direction.</summary>
public sealed class HandPointer(HouseEditor home)
{
    const float Sight = 60;
    const float RoomHeight = 3.05f;

    FloorPlan Plan => home.Plan;
    EditorHand Hand => home.Hand;

    /// <summary>The nearest piece on the line. A decoration wins over its table, whose box may enclose it.</summary>
    public Item? GetPointedItem(Vector3 origin, Vector3 direction)
    {
        (Item? Item, float Distance) nearest = (null, Sight);
        foreach (var item in home.Pieces)
        foreach (var renderer in item.Object.GetAllInChildren<ModelRenderer>())
            if (renderer.Visible && renderer.Bounds.Grown(0.02f).Crosses(origin, direction, Sight, out float distance))
            {
                distance -= item.parentFurniture == null ? 0 : 1;
                if (distance < nearest.Distance)
                    nearest = (item, distance);
            }
        return nearest.Item;
    }

    /// <summary>The room whose floor or wall the line meets first.</summary>
    public Room? GetPointedRoom(Vector3 origin, Vector3 direction) =>
        Plan
            .Rooms.Where(room => BoxOf(room.area).Crosses(origin, direction, Sight, out _))
            .OrderBy(room => Leave(BoxOf(room.area), origin, direction).Distance)
            .FirstOrDefault()
            ?.room;

    /// <summary>Centres the hand where the line meets a room: on a table if it takes the piece in hand, a picture with its back to the wall.</summary>
    public void MoveHand(Vector3 origin, Vector3 direction, Room room)
    {
        var box = BoxOf(Plan.GetRoomArea(room));
        var (distance, side) = Leave(box, origin, direction);
        var table = Hand.Held is { isDecoration: true } ? GetPointedTable(origin, direction, room) : null;
        if (table != null)
            distance = (table.Object.Position.Y + table.topHeight - origin.Y) / direction.Y;
        var cell = HouseEditorGrid.GetCellAt(Vector3.Clamp(origin + direction * distance, box.Min, box.Max) - Plan.Origin);
        if (table == null && Hand.Held?.NeedsToFaceWall() == true)
            Hand.TurnTo(side);
        var size = Hand.AreaAt(0, 0);
        var area = Hand.AreaAt((int)MathF.Round(cell.X - size.width / 2f), (int)MathF.Round(cell.Y - size.height / 2f));
        // A click on the very first cell is ignored; a piece in hand still follows the pointer into that corner.
        if (Hand.Held == null && area is { x: <= 0, y: <= 0 })
            return;
        if (table != null)
            area = area.MovedInto(HouseEditorGrid.GetFootprint(table));
        Hand.MoveTo(area.x, area.y, room);
    }

    Item? GetPointedTable(Vector3 origin, Vector3 direction, Room room) =>
        home
            .Pieces.Where(table => table.isTable && Plan.GetCurrentRoom(table.config.x, table.config.y) == room && Plan.Middle.HasFurniture(table))
            .FirstOrDefault(table => BoxOf(HouseEditorGrid.GetFootprint(table), table.topHeight).Crosses(origin, direction, Sight, out _));

    Bounds BoxOf(GridArea area, float tall = RoomHeight)
    {
        var corner = Plan.Origin + HouseEditorGrid.GetCellPosition(area.x, area.y);
        return new Bounds(corner, corner + new Vector3(area.width * HouseEditorGrid.cellSize, tall, area.height * HouseEditorGrid.cellSize));
    }

    /// <summary>Where a line that comes from the open side leaves a room, and through which wall; none for the floor.</summary>
    static (float Distance, int? Side) Leave(Bounds room, Vector3 origin, Vector3 direction)
    {
        (float Distance, int? Side)[] ways =
        [
            ((room.Min.Y - origin.Y) / direction.Y, null),
            ((room.Min.Z - origin.Z) / direction.Z, WallSide.Back),
            direction.X < 0 ? ((room.Min.X - origin.X) / direction.X, WallSide.Left) : ((room.Max.X - origin.X) / direction.X, WallSide.Right),
        ];
        return ways.Where(way => way.Distance > 0).DefaultIfEmpty((Sight, null)).MinBy(way => way.Item1);
    }
}
