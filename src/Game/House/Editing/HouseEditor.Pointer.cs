using System.Numerics;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.House;

/// <summary>What the pointer means in the home. Its line of sight is given by an origin and a direction.</summary>
public sealed partial class HouseEditor
{
    const float Sight = 60;
    const float RoomHeight = 3.05f;

    /// <summary>The nearest piece on the line. A decoration wins over its table, whose box may enclose it.</summary>
    public Item? GetPointedItem(Vector3 origin, Vector3 direction)
    {
        (Item? Item, float Distance) nearest = (null, Sight);
        foreach (var item in Pieces)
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
        roomAreas
            .Where(room => BoxOf(room.area).Crosses(origin, direction, Sight, out _))
            .OrderBy(room => Leave(BoxOf(room.area), origin, direction).Distance)
            .FirstOrDefault()
            ?.room;

    /// <summary>Centres the marker where the line meets a room: on a table if it takes the piece in hand, a picture with its back to the wall.</summary>
    public void MoveMarkerToPointer(Vector3 origin, Vector3 direction, Room room)
    {
        var box = BoxOf(GetRoomArea(room));
        var (distance, side) = Leave(box, origin, direction);
        var table = SelectItem is { isDecoration: true } ? GetPointedTable(origin, direction, room) : null;
        if (table != null)
            distance = (table.Object.Position.Y + table.topHeight - origin.Y) / direction.Y;
        var cell = HouseEditorGrid.GetCellAt(Vector3.Clamp(origin + direction * distance, box.Min, box.Max) - Object.Position);
        int? wall = table == null && SelectItem?.NeedsToFaceWall() == true ? side : null;
        TurnTo(wall);
        var hand = HandAt(0, 0);
        var area = HandAt((int)MathF.Round(cell.X - hand.width / 2f), (int)MathF.Round(cell.Y - hand.height / 2f));
        // A click on the very first cell is ignored; a piece in hand still follows the pointer into that corner.
        if (carried == null && area is { x: <= 0, y: <= 0 })
            return;
        if (table != null)
            area = area.MovedInto(HouseEditorGrid.GetFootprint(table));
        MoveMarkerTo(area.x, area.y, room);
    }

    Item? GetPointedTable(Vector3 origin, Vector3 direction, Room room) =>
        Middle
            .furnitures.Where(table => table.isTable && GetCurrentRoom(table.config.x, table.config.y) == room)
            .Except(companionPieces)
            .FirstOrDefault(table => BoxOf(HouseEditorGrid.GetFootprint(table), table.topHeight).Crosses(origin, direction, Sight, out _));

    Bounds BoxOf(GridArea area, float tall = RoomHeight)
    {
        var corner = Object.Position + HouseEditorGrid.GetCellPosition(area.x, area.y);
        return new Bounds(corner, corner + new Vector3(area.width * HouseEditorGrid.cellSize, tall, area.height * HouseEditorGrid.cellSize));
    }

    /// <summary>Where a line that comes from the open side leaves a room, and through which wall; none for the floor.</summary>
    static (float Distance, int? Side) Leave(Bounds room, Vector3 origin, Vector3 direction)
    {
        (float Distance, int? Side)[] ways =
        [
            ((room.Min.Y - origin.Y) / direction.Y, null),
            ((room.Min.Z - origin.Z) / direction.Z, 0),
            direction.X < 0 ? ((room.Min.X - origin.X) / direction.X, 1) : ((room.Max.X - origin.X) / direction.X, 3),
        ];
        return ways.Where(way => way.Distance > 0).DefaultIfEmpty((Sight, null)).MinBy(way => way.Item1);
    }
}
