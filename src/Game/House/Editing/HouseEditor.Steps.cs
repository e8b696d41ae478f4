using Clipcaster.Game.Items;

namespace Clipcaster.Game.House;

/// <summary>
/// The marker under keys and stick. Over free floor it goes cell by cell; it snaps onto a piece that it touches and
/// leaves it in one stride. Walls and stairs push it on to their far side, and the outside pushes it back.
/// </summary>
public sealed partial class HouseEditor
{
    /// <summary>One step along one axis.</summary>
    /// <param name="mayLeaveRoom">False for a key that is only held, so that a piece can be pushed against a wall.</param>
    public void MoveMarker(int x, int y, bool mayLeaveRoom = true)
    {
        if (carried != null)
        {
            MoveMarkerPos(x, y, mayLeaveRoom);
            Focus(SelectItem);
            TurnToWall();
        }
        else if (FocusItem is { parentFurniture: { } table } decoration)
            MovesFocusItemLayer(NextOnTable(table, decoration, x, y) ?? table);
        else
            MoveEmptyMarker(x, y, mayLeaveRoom);
    }

    void MoveEmptyMarker(int x, int y, bool mayLeaveRoom)
    {
        var left = SnappedTo;
        var (strideX, strideY) = left == null ? (x, y) : (x * (x > 0 ? left.width : markerSize), y * (y > 0 ? left.height : markerSize));
        bool isForward = x >= 0 && y >= 0;
        if (!isForward || !MoveMarkerInNewArea(markerX + strideX, markerY + strideY))
            MoveMarkerPos(strideX, strideY, mayLeaveRoom);
        if (left != null && HouseEditorGrid.GetFootprint(left).Contains(markerX, markerY))
        {
            MovesFocusItemLayer(left);
            return;
        }
        var found = AutoSelectCellLayer(climbs: isForward && left is not { isWallItem: true }, left);
        // What stands on a table comes before the table.
        if (found is not { isTable: true } || found == left || stayLayer != null || !MoveLayerInArea(HouseLayer.Top, found))
            MovesFocusItemLayer(found);
    }

    /// <summary>Onto a piece in this cell, however near to a wall it stands. False when there is none.</summary>
    bool MoveMarkerInNewArea(int x, int y)
    {
        if (!GetRoomArea(currentRoom).Contains(x, y) || !PiecesIn((x, y)).Any(Snaps))
            return false;
        (markerX, markerY) = (x, y);
        return true;
    }

    void MoveMarkerPos(int x, int y, bool mayLeaveRoom)
    {
        var room = GetRoomArea(currentRoom);
        // On a small piece by a wall, the marker has less room than it needs to move on.
        var start = HandAt(markerX, markerY).MovedInto(room);
        var wanted = x != 0 ? start with { x = markerX + x } : start with { y = markerY + y };
        if (mayLeaveRoom && y != 0 && (!room.Contains(wanted) || IsOnStairs(wanted)) && ChangeFloor(upwards: y < 0))
            return;
        wanted = FixMoveOnLockedAreas(x, y, wanted.MovedInto(mayLeaveRoom ? new GridArea(0, 0, width, height) : room));
        if (roomAreas.Exists(any => any.area.Contains(wanted)) && !IsOnStairs(wanted))
            (markerX, markerY) = (wanted.x, wanted.y);
    }

    /// <summary>The second floor has the higher rows but lies behind the first, so the two meet at opposite edges.</summary>
    bool ChangeFloor(bool upwards)
    {
        var here = GetRoomArea(currentRoom);
        if (roomAreas.Find(room => room.area.x == here.x && (upwards ? room.area.y > here.y : room.area.y < here.y)) is not { } beyond)
            return false;
        PlaceMarker(markerX, upwards ? height : 0, beyond.room);
        return true;
    }

    /// <summary>Where a step in this direction ends that would end on these cells.</summary>
    GridArea FixMoveOnLockedAreas(int x, int y, GridArea wanted)
    {
        foreach (var locked in lockedAreas)
            if (locked.area.Overlaps(wanted))
                wanted = locked.type switch
                {
                    LockedAreaType.Wall or LockedAreaType.Stairs => locked.MoveOut(x, y, wanted),
                    LockedAreaType.OutHouse or LockedAreaType.CompanionRoom => locked.MoveIn(x, y, wanted),
                    _ => wanted,
                };
        return wanted;
    }

    bool IsOnStairs(GridArea area) => AreasOf(LockedAreaType.Stairs).Any(area.Overlaps);

    /// <summary>The nearest other thing on a table in this direction.</summary>
    Item? NextOnTable(Item table, Item from, int x, int y) =>
        GetMapAtLayer(HouseLayer.Top)
            .furnitures.Where(other => other.parentFurniture == table && (other.config.x - from.config.x) * x + (other.config.y - from.config.y) * y > 0)
            .MinBy(other => Math.Abs(other.config.x - from.config.x) + Math.Abs(other.config.y - from.config.y));

    /// <summary>A picture that is pushed against a wall turns its back to it.</summary>
    void TurnToWall()
    {
        if (carried is not { Item: { isWallItem: true } item } || HasWallBehind(item))
            return;
        var (room, area) = (GetRoomArea(currentRoom), MarkerArea);
        int? side =
            area.y == room.y ? 0
            : area.x == room.x ? 1
            : area.x + area.width == room.x + room.width ? 3
            : null;
        TurnTo(side);
        MoveMarkerTo(side == 3 ? width : markerX, markerY, currentRoom);
    }
}
