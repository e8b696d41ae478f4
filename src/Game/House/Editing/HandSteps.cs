using Clipcaster.Game.Items;

namespace Clipcaster.Game.House;

/// <summary>
/// The hand under keys and stick. Over free floor it goes cell by cell; it snaps onto a piece that it touches and
/// leaves it in one stride. Walls and stairs push it on to their far side, and the outside pushes it back.
/// </summary>
sealed class HandSteps(FloorPlan plan, EditorHand hand)
{
    GridArea ThisRoom => plan.GetRoomArea(hand.Room);

    /// <inheritdoc cref="HouseEditor.MoveMarker"/>
    public void Step(int x, int y, bool mayLeaveRoom)
    {
        if (hand.Held is { } held)
        {
            MoveMarkerPos(x, y, mayLeaveRoom);
            hand.Focus(held);
            TurnToWall();
        }
        else if (hand.FocusItem is { parentFurniture: { } table } decoration)
            hand.SnapTo(NextOnTable(table, decoration, x, y) ?? table);
        else
            MoveEmptyMarker(x, y, mayLeaveRoom);
    }

    void MoveEmptyMarker(int x, int y, bool mayLeaveRoom)
    {
        const int Size = EditorHand.markerSize;
        var left = hand.SnappedTo;
        var (strideX, strideY) = left == null ? (x, y) : (x * (x > 0 ? left.width : Size), y * (y > 0 ? left.height : Size));
        bool isForward = x >= 0 && y >= 0;
        if (!isForward || !MoveMarkerInNewArea(hand.X + strideX, hand.Y + strideY))
            MoveMarkerPos(strideX, strideY, mayLeaveRoom);
        if (left != null && HouseEditorGrid.GetFootprint(left).Contains(hand.X, hand.Y))
        {
            hand.SnapTo(left);
            return;
        }
        var found = hand.AutoSelectCellLayer(climbs: isForward && left is not { isWallItem: true }, left);
        // What stands on a table comes before the table.
        if (found is { isTable: true } && found != left && hand.StayLayer == null)
            found = plan.Top.GetItemInArea(found) ?? found;
        hand.SnapTo(found);
    }

    /// <summary>Onto a piece in this cell, however near to a wall it stands. False when there is none.</summary>
    bool MoveMarkerInNewArea(int x, int y)
    {
        if (!ThisRoom.Contains(x, y) || !hand.PiecesIn((x, y)).Any(EditorHand.Snaps))
            return false;
        (hand.X, hand.Y) = (x, y);
        return true;
    }

    void MoveMarkerPos(int x, int y, bool mayLeaveRoom)
    {
        var room = ThisRoom;
        // On a small piece by a wall, the marker has less room than it needs to move on.
        var start = hand.AreaAt(hand.X, hand.Y).MovedInto(room);
        var wanted = x != 0 ? start with { x = hand.X + x } : start with { y = hand.Y + y };
        // Beside the stairs, half of the marker would lie on them, so it stands one cell further left.
        if (hand.Held == null && y != 0 && IsOnStairs(wanted) && !IsOnStairs(wanted with { width = 1 }))
            wanted = wanted with { x = wanted.x - 1 };
        if (mayLeaveRoom && y != 0 && (!room.Contains(wanted) || IsOnStairs(wanted)) && ChangeFloor(upwards: y < 0))
            return;
        wanted = FixMoveOnLockedAreas(x, y, wanted.MovedInto(mayLeaveRoom ? plan.AllCells : room));
        if (plan.Rooms.Exists(any => any.area.Contains(wanted)) && !IsOnStairs(wanted))
            (hand.X, hand.Y) = (wanted.x, wanted.y);
    }

    /// <summary>The second floor has the higher rows but lies behind the first, so the two meet at opposite edges.</summary>
    bool ChangeFloor(bool upwards)
    {
        var here = ThisRoom;
        if (plan.Rooms.Find(room => room.area.x == here.x && (upwards ? room.area.y > here.y : room.area.y < here.y)) is not { } beyond)
            return false;
        hand.Place(hand.X, upwards ? plan.AllCells.height : 0, beyond.room);
        return true;
    }

    /// <summary>Where a step in this direction really ends, if walls or stairs lie on the cells that it aims at.</summary>
    GridArea FixMoveOnLockedAreas(int x, int y, GridArea wanted)
    {
        foreach (var locked in plan.LockedAreas)
            if (locked.area.Overlaps(wanted))
                wanted = locked.type switch
                {
                    LockedAreaType.Wall or LockedAreaType.Stairs => locked.MoveOut(x, y, wanted),
                    LockedAreaType.OutHouse or LockedAreaType.CompanionRoom => locked.MoveIn(x, y, wanted),
                    _ => wanted,
                };
        return wanted;
    }

    bool IsOnStairs(GridArea area) => plan.AreasOf(LockedAreaType.Stairs).Any(area.Overlaps);

    /// <summary>The nearest other thing on a table in this direction.</summary>
    Item? NextOnTable(Item table, Item from, int x, int y) =>
        plan
            .Top.furnitures.Where(other => other.parentFurniture == table && (other.config.x - from.config.x) * x + (other.config.y - from.config.y) * y > 0)
            .MinBy(other => Math.Abs(other.config.x - from.config.x) + Math.Abs(other.config.y - from.config.y));

    /// <summary>A picture that is pushed against a wall turns its back to it.</summary>
    void TurnToWall()
    {
        if (hand.Held is not { isWallItem: true } || !hand.LacksWall)
            return;
        var (room, area) = (ThisRoom, hand.Area);
        int? side =
            area.y == room.y ? WallSide.Back
            : area.x == room.x ? WallSide.Left
            : area.x + area.width == room.x + room.width ? WallSide.Right
            : null;
        hand.TurnTo(side);
        hand.MoveTo(side == WallSide.Right ? plan.AllCells.width : hand.X, hand.Y, hand.Room);
    }
}
