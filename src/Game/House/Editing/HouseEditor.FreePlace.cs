using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.House;

/// <summary>Where a new piece is offered. Many players put it down right there, so the place must not wall anything off.</summary>
public sealed partial class HouseEditor
{
    /// <summary>Facing the viewer if it can, and with its back to them only as the last resort.</summary>
    static readonly int[] rotationsByLook = [0, 1, 3, 2];

    /// <summary>To the nearest good place, in another room if this one has none. A seat is given up before a workbench or a door.</summary>
    void MoveToFreePlace(Item item)
    {
        foreach (var room in roomAreas.OrderBy(room => room.room != currentRoom))
        foreach (bool sparesSeats in (bool[])[true, false])
            if (FindFreePlace(item, room.area, sparesSeats) is var (x, y))
            {
                MoveMarkerTo(x, y, room.room);
                return;
            }
        TurnTo(0);
        // The marker goes to the door, where a stray press cannot put the piece down.
        var door = DoorsOf(GetRoomArea(currentRoom)).FirstOrDefault();
        MoveMarkerTo(door.x, door.y, currentRoom);
        NotificationManager.get.AddError("_ui_home_no_free_place");
    }

    /// <summary>Leaves the piece turned as the place needs it.</summary>
    (int X, int Y)? FindFreePlace(Item item, GridArea room, bool sparesSeats)
    {
        var standing = Middle.GetItemsInArea(room);
        var ways = new RoomWays(room, DoorsOf(room).FirstOrDefault(), [.. standing.Select(HouseEditorGrid.GetFootprint), .. AreasOf(LockedAreaType.Stairs)]);
        var goals = ways.Reached([.. DoorsOf(room), .. standing.Where(NeedsAccess).Select(piece => AccessTo(piece, HouseEditorGrid.GetFootprint(piece)))]);
        foreach (int rotation in rotationsByLook)
        {
            TurnTo(rotation);
            foreach (var (x, y) in room.Cells.OrderBy(cell => Math.Abs(cell.X - markerX) + Math.Abs(cell.Y - markerY)))
                if (Fits(item, x, y) && (LayerFor(item, x, y) != HouseLayer.Middle || KeepsWaysOpen(HouseEditorGrid.GetFootprint(item, x, y))))
                    return (x, y);
        }
        return null;

        bool NeedsAccess(Item piece) => piece.itemType == InventoryItemType.Workbench || (sparesSeats && piece.Object.GetInChildren<PositionAnchor>() != null);

        bool KeepsWaysOpen(GridArea place)
        {
            List<GridArea> needed = NeedsAccess(item) ? [.. goals, AccessTo(item, place)] : goals;
            return ways.Reached(needed, place).Count == needed.Count;
        }
    }

    IEnumerable<GridArea> AreasOf(LockedAreaType type) => lockedAreas.Where(locked => locked.type == type).Select(locked => locked.area);

    IEnumerable<GridArea> DoorsOf(GridArea room) => AreasOf(LockedAreaType.Door).Where(room.Overlaps);

    /// <summary>The cells from which a piece is used: before its middle, and for the bed on any side.</summary>
    static GridArea AccessTo(Item piece, GridArea place) =>
        IsBed(piece)
            ? place.Grown(1)
            : piece.Rotation switch
            {
                0 => new(place.Centre.X, place.y + place.height, 1, 1),
                1 => new(place.x + place.width, place.Centre.Y, 1, 1),
                2 => new(place.Centre.X, place.y - 1, 1, 1),
                _ => new(place.x - 1, place.Centre.Y, 1, 1),
            };
}
