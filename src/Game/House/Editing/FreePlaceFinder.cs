using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.House;

/// <summary>Finds where a new piece is offered. Many players put it down right there, so the place must not wall anything off.</summary>
sealed class FreePlaceFinder(FloorPlan plan, EditorHand hand)
{
    /// <summary>Metres in height below which a lamp or a plant is offered on a table: on the floor one would stumble over it.</summary>
    const float ForTables = 0.6f;

    /// <summary>The sides to try for a piece's back, best first, so that it faces the viewer where it can. Panels cover much of the left wall.</summary>
    static readonly int[] rotationsByLook = [WallSide.Back, WallSide.Right, WallSide.Left, WallSide.Front];

    /// <summary>What a place may lack, the most welcome first.</summary>
    enum Yielding
    {
        Nothing,

        /// <summary>A wide way from the door: the player has left a narrow one, such as past a palm in the middle of the room.</summary>
        WideWay,

        /// <summary>Plants and the like are in the way, which then go to the storage.</summary>
        SmallThings,
    }

    /// <summary>
    /// Brings the piece in hand to the nearest good place, in another room if this one has none. A seat is given up before a workbench
    /// or a door, and nothing is offered right before a door while there is another place.
    /// </summary>
    public void MoveToFreePlace(Item item)
    {
        foreach (bool sparesDoorways in (bool[])[true, false])
        foreach (var yielding in (Yielding[])[Yielding.Nothing, Yielding.WideWay, Yielding.SmallThings])
        foreach (var room in plan.Rooms.OrderBy(room => room.room != hand.Room))
        foreach (bool sparesSeats in (bool[])[true, false])
            if (Find(item, room.area, sparesDoorways, sparesSeats, yielding) is var (x, y))
            {
                hand.MoveTo(x, y, room.room);
                if (yielding == Yielding.SmallThings)
                    NotificationManager.get.AddNotice("_ui_home_pushes_aside");
                return;
            }
        // Where a stray press cannot put the piece down: over what is in the way, which is marked then, or else at the door.
        var (cell, side) = FindOccupied(item) ?? (plan.DoorsOf(plan.GetRoomArea(hand.Room)).Select(door => (door.x, door.y)).FirstOrDefault(), WallSide.Back);
        hand.TurnTo(side);
        hand.MoveTo(cell.X, cell.Y, hand.Room);
        NotificationManager.get.AddError("_ui_home_no_free_place");
    }

    /// <summary>The place in this room for which the fewest pieces would have to be moved.</summary>
    ((int X, int Y) Cell, int Side)? FindOccupied(Item item)
    {
        (int, int)? fewest = null;
        ((int, int), int)? found = null;
        foreach (int rotation in rotationsByLook.Where(rotation => rotation != WallSide.Front || !item.NeedsToFaceWall()))
        {
            hand.TurnTo(rotation);
            foreach (var cell in plan.GetRoomArea(hand.Room).Cells)
            {
                if (!plan.WouldFit(item, cell.X, cell.Y) || plan.InTheWayOf(item, cell.X, cell.Y) is not { Count: > 0 } pieces)
                    continue;
                var effort = (pieces.Count(piece => piece.IsBed || piece.itemType == InventoryItemType.Workbench), pieces.Count);
                if (fewest is { } best && effort.CompareTo(best) >= 0)
                    continue;
                (fewest, found) = (effort, (cell, rotation));
            }
        }
        return found;
    }

    /// <summary>Leaves the piece turned as the place needs it.</summary>
    (int X, int Y)? Find(Item item, GridArea room, bool sparesDoorways, bool sparesSeats, Yielding yielding)
    {
        List<GridArea> doorways = sparesDoorways ? [.. plan.DoorsOf(room).Select(door => door.Grown(RoomWays.Width))] : [];
        var standing = plan.Middle.GetItemsInArea(room);
        var ways = new RoomWays(plan, room);
        List<GridArea> all = [.. plan.DoorsOf(room), .. standing.Where(NeedsAccess).Select(piece => AccessTo(piece, HouseEditorGrid.GetFootprint(piece)))];
        var goals = ways.Reached(all);
        bool isForTables = item.isDecoration && item.Object.MeasureShown().Size.Y < ForTables;
        foreach (int rotation in rotationsByLook.Where(rotation => rotation != WallSide.Front || !item.NeedsToFaceWall()))
        {
            hand.TurnTo(rotation);
            foreach (
                var (x, y) in room
                    .Cells.OrderBy(cell => isForTables && plan.LayerFor(item, cell.X, cell.Y) != HouseLayer.Top)
                    .ThenBy(cell => Math.Abs(cell.X - hand.X) + Math.Abs(cell.Y - hand.Y))
            )
                if (
                    (yielding == Yielding.SmallThings ? plan.SmallThingsUnder(item, x, y) != null : plan.Fits(item, x, y))
                    && (plan.LayerFor(item, x, y) != HouseLayer.Middle || KeepsWaysOpen(HouseEditorGrid.GetFootprint(item, x, y)))
                )
                    return (x, y);
        }
        return null;

        bool NeedsAccess(Item piece) => piece.itemType == InventoryItemType.Workbench || (sparesSeats && piece.Object.GetInChildren<PositionAnchor>() != null);

        bool KeepsWaysOpen(GridArea place)
        {
            if (doorways.Exists(place.Overlaps))
                return false;
            if (!NeedsAccess(item))
                return ways.Reached(goals, place).Count == goals.Count;
            var access = AccessTo(item, place);
            if (yielding != Yielding.WideWay)
                return ways.Reached([.. goals, access], place).Count == goals.Count + 1;
            // What can be walked to from there now stays so.
            List<GridArea> needed = [.. ways.Reached(all, from: access), access];
            return ways.Reached(needed, place, access).Count == needed.Count;
        }
    }

    /// <summary>The cells from which a piece is used: before its middle, and for the bed on any side.</summary>
    static GridArea AccessTo(Item piece, GridArea place) =>
        piece.IsBed
            ? place.Grown(1)
            : piece.Rotation switch
            {
                WallSide.Back => new(place.Centre.X, place.y + place.height, 1, 1),
                WallSide.Left => new(place.x + place.width, place.Centre.Y, 1, 1),
                WallSide.Front => new(place.Centre.X, place.y - 1, 1, 1),
                _ => new(place.x - 1, place.Centre.Y, 1, 1),
            };
}
