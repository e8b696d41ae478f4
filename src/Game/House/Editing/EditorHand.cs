using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Items;
using SkiaSharp;

namespace Clipcaster.Game.House;

/// <summary>
/// Where the player points in the home, what they carry, and which of the pieces that lie, stand and hang there has the
/// focus. Its marker is two cells wide, or as large as the piece in hand or the one that it has snapped onto. It never
/// leaves the rooms.
/// </summary>
/// <param name="changed">Told whenever the marker is shown anew.</param>
public sealed class EditorHand(FloorPlan plan, Action changed)
{
    internal const int markerSize = 2;

    static readonly HouseLayer[] fromAbove = [HouseLayer.Walls, HouseLayer.Top, HouseLayer.Middle, HouseLayer.Botom];
    static readonly SKColor misplaced = new(0xFF, 0x8C, 0x82);

    /// <summary>The first cell of the marker.</summary>
    internal int X { get; set; }
    internal int Y { get; set; }

    internal CarriedPiece? Carried { get; set; }

    /// <summary>The marker on the floor; null while the player isn't editing.</summary>
    internal HouseEditorMarker? Marker { get; set; }

    /// <summary>The layer that the player has changed to. The marker keeps to it for as long as it can.</summary>
    internal HouseLayer? StayLayer { get; private set; }

    /// <summary>The pieces painted as being in the way of the one in hand.</summary>
    List<Item> inTheWay = [];

    /// <summary>The piece in hand.</summary>
    public Item? Held => Carried?.Item;

    /// <summary>The piece in hand, or else the one that a press would lift.</summary>
    public Item? FocusItem { get; private set; }

    public GridArea Area => SnappedTo is { } piece ? HouseEditorGrid.GetFootprint(piece) : AreaAt(X, Y);

    public Room Room => plan.GetCurrentRoom(X, Y);

    /// <summary>Whether the piece in hand could be put down where it is.</summary>
    public bool Fits => Held is { } item && !LacksWall && plan.Fits(item, X, Y);

    /// <summary>The plants and the like that would make way for the piece in hand; null if it can't be put down here even so.</summary>
    internal List<Item>? MakingWay => Held is { } item && !LacksWall ? plan.SmallThingsUnder(item, X, Y) : null;

    /// <summary>Whether another layer has a piece where the marker is.</summary>
    public bool CanChangeLayer => Carried == null && NextLayersItem() != null;

    internal Item? SnappedTo => Carried == null && FocusItem is { } piece && Snaps(piece) ? piece : null;

    /// <summary>The piece in hand needs a wall behind it and has none here. That of the open side does not count, since nobody sees it.</summary>
    internal bool LacksWall =>
        Held is { } item
        && item.NeedsToFaceWall()
        && (item.Rotation == WallSide.Front || !plan.Middle.CheckFurnitureFaceWall(Area, item.Rotation, plan.LockedAreas));

    Item? TableBelow => Held is { } item && plan.LayerFor(item, X, Y) == HouseLayer.Top ? plan.GetTable(X, Y) : null;

    /// <summary>As near to a cell as a room allows, and with an empty hand on to the highest piece there.</summary>
    public void MoveTo(int x, int y, Room room)
    {
        StayLayer = null;
        Place(x, y, room);
        if (Carried != null)
            Focus(Held);
        else
            SnapTo(AutoSelectCellLayer(climbs: true));
    }

    /// <summary>To the middle of the next room, and from the last to the first.</summary>
    public void MoveToNextRoom()
    {
        var next = plan.Rooms[(plan.Rooms.FindIndex(room => room.room == Room) + 1) % plan.Rooms.Count];
        MoveTo(next.area.Centre.X, next.area.Centre.Y, next.room);
    }

    /// <summary>Brings the marker to a piece that stands in the home.</summary>
    public void FocusOn(Item item)
    {
        StayLayer = null;
        SnapTo(item);
    }

    /// <summary>Passes the focus on to the next lower layer that has a piece here, and from the lowest to the highest.</summary>
    public void ChangeLayer()
    {
        if (Carried != null || NextLayersItem() is not { } next)
            return;
        StayLayer = next.isWallItem ? null : plan.LayerOf(next);
        SnapTo(next);
    }

    /// <summary>Takes the rim and the marker away while a workbench is looked at closely, and brings them back.</summary>
    public void ShowMarker(bool visible, Item workbench)
    {
        Marker?.Object.SetActive(visible);
        Focus(visible ? workbench : null);
    }

    /// <summary>A rug is crossed like the floor, or what stands on it could not be reached.</summary>
    internal static bool Snaps(Item piece) => piece.itemType != InventoryItemType.Carpet;

    /// <summary>The cells that the piece in hand, or the empty marker, would cover.</summary>
    internal GridArea AreaAt(int x, int y) => new(x, y, Held?.width ?? markerSize, Held?.height ?? markerSize);

    /// <summary>The pieces in a cell, from the highest layer down.</summary>
    internal IEnumerable<Item> PiecesIn((int X, int Y) cell) => fromAbove.Select(layer => plan.GetMapAtLayer(layer).GetMapCell(cell.X, cell.Y)).OfType<Item>();

    /// <summary>Moves without looking for a piece to focus.</summary>
    internal void Place(int x, int y, Room room) => (X, Y, _, _) = OffTheStairs(AreaAt(x, y).MovedInto(plan.GetRoomArea(room)));

    /// <summary>Brings the piece in hand a share of the way to the marker.</summary>
    internal void Glide(float share) => Carried?.Float(X, Y, TableBelow, share);

    /// <summary>Turns the back of the piece in hand to a side; null leaves it as it is.</summary>
    internal void TurnTo(int? side)
    {
        while (side != null && Carried!.Item.Rotation != side)
            Carried.Turn(right: true);
    }

    /// <summary>The piece for the marker where it has come to: that of its first cell, else of one of the other three, else a rug.</summary>
    /// <param name="climbs">The highest piece in all four cells wins.</param>
    /// <param name="left">The piece that the marker comes from, which yields to any other.</param>
    internal Item? AutoSelectCellLayer(bool climbs, Item? left = null)
    {
        var under = AreaAt(X, Y).Cells.Where(cell => plan.GetRoomArea(Room).Contains(cell.X, cell.Y)).SelectMany(PiecesIn).ToList();
        var inLayer = under.Find(item => plan.LayerOf(item) == StayLayer);
        if (inLayer != null || (StayLayer == HouseLayer.Middle && under.Count > 0))
            return inLayer;
        StayLayer = null;
        return under.OrderBy(item => (!Snaps(item), item == left)).ThenByDescending(item => climbs ? plan.LayerOf(item) : 0).FirstOrDefault();
    }

    /// <summary>Gives the focus to a piece that stands in the home, or to none, and brings the marker onto it.</summary>
    internal void SnapTo(Item? item)
    {
        if (item != null && (Snaps(item) || !HouseEditorGrid.GetFootprint(item).Overlaps(AreaAt(X, Y))))
            (X, Y) = (item.config.x, item.config.y);
        Focus(item);
    }

    /// <summary>Lights a piece up, or none, and shows the marker where it now is.</summary>
    internal void Focus(Item? item)
    {
        Paint(FocusItem, isLit: false, SKColors.White);
        inTheWay.ForEach(piece => Paint(piece, isLit: false, SKColors.White));
        FocusItem = Marker == null ? null : item;
        bool isCarrying = Carried != null;
        bool isValid = !isCarrying || Fits;
        Paint(FocusItem, isLit: true, isValid ? SKColors.White : misplaced);
        inTheWay = Marker != null && Held is { } held ? plan.InTheWayOf(held, X, Y) : [];
        inTheWay.ForEach(piece => Paint(piece, isLit: true, misplaced));
        Marker?.ShowRoom(plan.GetRoomOffset(Room) + plan.Origin);
        Marker?.UpdateMarker(
            pointed: isCarrying || SnappedTo != null ? null : Area,
            framed: isCarrying || item == null ? Area : HouseEditorGrid.GetFootprint(item),
            height: (isCarrying ? TableBelow : item?.parentFurniture)?.topHeight ?? 0,
            isCarrying,
            isValid
        );
        changed();
    }

    static void Paint(Item? piece, bool isLit, SKColor tint)
    {
        foreach (var renderer in piece.OrNull()?.Object.GetAllInChildren<ModelRenderer>(includeInactive: true) ?? [])
            (renderer.Highlighted, renderer.Tint) = (isLit, tint);
    }

    Item? NextLayersItem()
    {
        int current = Array.IndexOf(fromAbove, FocusItem == null ? HouseLayer.Middle : plan.LayerOf(FocusItem));
        var others = Enumerable.Range(current + 1, fromAbove.Length - 1).Select(index => plan.GetMapAtLayer(fromAbove[index % fromAbove.Length])).ToList();
        // What is elsewhere on a rug comes after what stands where the marker is.
        var near = SnappedTo == null && plan.Middle.GetMapCell(X, Y) is { } standing ? HouseEditorGrid.GetFootprint(standing) : Area;
        return others
            .Select(grid => grid.GetMapCell(X, Y) ?? grid.GetItemsInArea(near).FirstOrDefault())
            .Concat(others.Select(grid => FocusItem == null ? null : grid.GetItemInArea(FocusItem)))
            .FirstOrDefault(item => item != null);
    }

    /// <summary>The stairs run along the right wall. Cells on them go to their open side or their foot, whichever is nearer.</summary>
    GridArea OffTheStairs(GridArea area)
    {
        if (plan.LockedAreas.Find(locked => locked.type == LockedAreaType.Stairs && locked.area.Overlaps(area)) is not { } stairs)
            return area;
        var (beside, before) = (stairs.MoveOut(-1, 0, area), stairs.MoveOut(0, 1, area));
        return before.y - area.y < area.x - beside.x && plan.GetRoomArea(plan.GetCurrentRoom(area.x, area.y)).Contains(before) ? before : beside;
    }
}
