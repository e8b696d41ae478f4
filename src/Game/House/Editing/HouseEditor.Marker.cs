using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Items;
using SkiaSharp;

namespace Clipcaster.Game.House;

/// <summary>
/// Where the player points. The marker is two cells wide, or as large as the piece in hand or the one that it has
/// snapped onto. It never leaves the rooms.
/// </summary>
public sealed partial class HouseEditor
{
    const int markerSize = 2;

    /// <summary>How fast a piece catches up with the marker, in shares of the way a second.</summary>
    const float GlideSpeed = 22;

    static readonly SKColor misplaced = new(0xFF, 0x8C, 0x82);

    HouseEditorMarker? marker;
    int markerX,
        markerY;

    [Authored]
    Template? markerPref;

    /// <summary>The piece that would be lifted, or the one in hand.</summary>
    public Item? FocusItem { get; private set; }

    public GridArea MarkerArea => SnappedTo is { } piece ? HouseEditorGrid.GetFootprint(piece) : HandAt(markerX, markerY);

    public Room currentRoom => GetCurrentRoom(markerX, markerY);

    /// <summary>Whether the piece in hand could be put down where it is.</summary>
    public bool FitsAtMarker => SelectItem is { } item && Fits(item, markerX, markerY);

    Item? SnappedTo => carried == null && FocusItem is { } piece && Snaps(piece) ? piece : null;

    /// <summary>To the middle of the next room, and from the last to the first.</summary>
    public void MoveMarkerToNextRoom()
    {
        var next = roomAreas[(roomAreas.FindIndex(room => room.room == currentRoom) + 1) % roomAreas.Count];
        MoveMarkerTo(next.area.Centre.X, next.area.Centre.Y, next.room);
    }

    /// <summary>Brings the marker to a piece that stands in the home.</summary>
    public void FocusOn(Item item)
    {
        stayLayer = null;
        MovesFocusItemLayer(item);
    }

    /// <summary>As near to a cell as a room allows, and with an empty hand on to the highest piece there.</summary>
    public void MoveMarkerTo(int x, int y, Room room)
    {
        stayLayer = null;
        PlaceMarker(x, y, room);
        if (carried != null)
            Focus(SelectItem);
        else
            MovesFocusItemLayer(AutoSelectCellLayer(climbs: true));
    }

    protected override void EachFrame() => Glide(MathF.Min(1, Host.Clock.Delta * GlideSpeed));

    void Glide(float share) => carried?.Float(markerX, markerY, TableUnderHand, share);

    Item? TableUnderHand => SelectItem is { } item && LayerFor(item, markerX, markerY) == HouseLayer.Top ? GetTable(markerX, markerY) : null;

    bool Fits(Item item, int x, int y) => CheckValidPosition(item, x, y, LayerFor(item, x, y));

    /// <summary>A rug is crossed like the floor, or what stands on it could not be reached.</summary>
    static bool Snaps(Item piece) => piece.itemType != InventoryItemType.Carpet;

    /// <summary>The cells that the piece in hand, or the empty marker, would cover.</summary>
    GridArea HandAt(int x, int y) => new(x, y, SelectItem?.width ?? markerSize, SelectItem?.height ?? markerSize);

    void PlaceMarker(int x, int y, Room room) => (markerX, markerY, _, _) = FixStairsCollision(HandAt(x, y).MovedInto(GetRoomArea(room)));

    /// <summary>Off the stairs, which run along the right wall: to their open side or their foot, whichever is nearer.</summary>
    GridArea FixStairsCollision(GridArea area)
    {
        if (lockedAreas.Find(locked => locked.type == LockedAreaType.Stairs && locked.area.Overlaps(area)) is not { } stairs)
            return area;
        var (beside, before) = (stairs.MoveOut(-1, 0, area), stairs.MoveOut(0, 1, area));
        return before.y - area.y < area.x - beside.x && GetRoomArea(GetCurrentRoom(area.x, area.y)).Contains(before) ? before : beside;
    }

    /// <summary>Gives the focus to a piece that stands in the home, or to none, and brings the marker onto it.</summary>
    void MovesFocusItemLayer(Item? item)
    {
        if (item != null && (Snaps(item) || !HouseEditorGrid.GetFootprint(item).Overlaps(HandAt(markerX, markerY))))
            (markerX, markerY) = (item.config.x, item.config.y);
        Focus(item);
    }

    void Focus(Item? item)
    {
        Paint(FocusItem, isLit: false, SKColors.White);
        FocusItem = marker == null ? null : item;
        bool isValid = carried == null || FitsAtMarker;
        Paint(FocusItem, isLit: true, isValid ? SKColors.White : misplaced);
        var framed = carried == null && item != null ? HouseEditorGrid.GetFootprint(item) : MarkerArea;
        marker?.ShowRoom(GetRoomOffset(currentRoom) + Object.Position);
        marker?.UpdateMarker(
            carried == null && SnappedTo == null ? MarkerArea : null,
            framed,
            (carried == null ? item?.parentFurniture : TableUnderHand)?.topHeight ?? 0,
            carried != null,
            isValid
        );
        onSelectionChange?.Invoke();

        static void Paint(Item? piece, bool isLit, SKColor tint)
        {
            foreach (var renderer in piece.OrNull()?.Object.GetAllInChildren<ModelRenderer>(includeInactive: true) ?? [])
                (renderer.Highlighted, renderer.Tint) = (isLit, tint);
        }
    }

    /// <summary>Turns the back of the piece in hand to a side, if one is named.</summary>
    void TurnTo(int? side)
    {
        while (side != null && carried!.Item.Rotation != side)
            carried.Turn(right: true);
    }
}
