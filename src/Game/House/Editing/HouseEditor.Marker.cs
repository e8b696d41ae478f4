using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Items;
using SkiaSharp;

namespace Clipcaster.Game.House;

/// <summary>
/// Where the player points. With an empty hand the marker is two cells wide and the highest thing under it has the
/// focus; otherwise it is the footprint of the piece in hand. It never leaves the rooms.
/// </summary>
public sealed partial class HouseEditor
{
    const int markerSize = 2;

    /// <summary>How fast a piece catches up with the marker, in shares of the way a second.</summary>
    const float GlideSpeed = 22;

    static readonly HouseLayer[] fromAbove = [HouseLayer.Walls, HouseLayer.Top, HouseLayer.Middle, HouseLayer.Botom];
    static readonly SKColor misplaced = new(0xFF, 0x8C, 0x82);

    HouseEditorMarker? marker;
    int markerX,
        markerY;

    [Authored]
    Template? markerPref;

    /// <summary>The piece that would be lifted, or the one in hand.</summary>
    public Item? FocusItem { get; private set; }

    public GridArea MarkerArea => new(markerX, markerY, SelectItem?.width ?? markerSize, SelectItem?.height ?? markerSize);

    public Room currentRoom => GetCurrentRoom(markerX, markerY);

    /// <summary>Whether the piece in hand could be put down where it is.</summary>
    public bool FitsAtMarker => SelectItem is { } item && Fits(item, markerX, markerY);

    /// <summary>Whether more than one piece is under the marker.</summary>
    public bool CanChangeMarkerLayer => carried == null && GetAllLayersItems().Count > 1;

    /// <summary>One step. From a wall it leads on into the room beyond.</summary>
    /// <param name="mayLeaveRoom">False for a key that is only held, so that a piece can be pushed against a wall.</param>
    public void MoveMarker(int x, int y, bool mayLeaveRoom = true)
    {
        var here = GetRoomArea(currentRoom);
        var wanted = MarkerArea with { x = markerX + x, y = markerY + y };
        // The second floor has the higher rows, but lies behind the first.
        var beyond = roomAreas.Find(room => Math.Sign(room.area.x - here.x) == x && Math.Sign(here.y - room.area.y) == y);
        if (mayLeaveRoom && beyond != null && !here.Contains(wanted))
            MoveMarkerTo(
                wanted.x,
                y < 0 ? height
                    : y > 0 ? 0
                    : wanted.y,
                beyond.room
            );
        else
            MoveMarkerTo(wanted.x, wanted.y, currentRoom);
        TurnToWall();
    }

    /// <summary>To the middle of the next room, and from the last to the first.</summary>
    public void MoveMarkerToNextRoom()
    {
        var next = roomAreas[(roomAreas.FindIndex(room => room.room == currentRoom) + 1) % roomAreas.Count];
        MoveMarkerTo(next.area.Centre.X, next.area.Centre.Y, next.room);
    }

    /// <summary>Passes the focus on to the next piece under the marker.</summary>
    public void MoveCellLayer()
    {
        var under = GetAllLayersItems();
        if (carried == null && under.Count > 0)
            Focus(under[(under.IndexOf(FocusItem!) + 1) % under.Count]);
    }

    /// <summary>Brings the marker to a piece that stands in the home.</summary>
    public void FocusOn(Item item)
    {
        var (x, y) = HouseEditorGrid.GetFootprint(item).Centre;
        PlaceMarker(x - 1, y - 1, GetCurrentRoom(item.config.x, item.config.y));
        Focus(item);
    }

    /// <summary>As near to a cell as a room allows.</summary>
    public void MoveMarkerTo(int x, int y, Room room)
    {
        PlaceMarker(x, y, room);
        Focus(SelectItem ?? GetAllLayersItems().FirstOrDefault());
    }

    protected override void EachFrame() => Glide(MathF.Min(1, Host.Clock.Delta * GlideSpeed));

    void Glide(float share) => carried?.Float(markerX, markerY, TableUnderHand, share);

    Item? TableUnderHand => SelectItem is { } item && LayerFor(item, markerX, markerY) == HouseLayer.Top ? GetTable(markerX, markerY) : null;

    bool Fits(Item item, int x, int y) => CheckValidPosition(item, x, y, LayerFor(item, x, y));

    void PlaceMarker(int x, int y, Room room) => (markerX, markerY, _, _) = (MarkerArea with { x = x, y = y }).MovedInto(GetRoomArea(room));

    List<Item> GetAllLayersItems() => [.. fromAbove.SelectMany(layer => GetMapAtLayer(layer).GetItemsInArea(MarkerArea))];

    void Focus(Item? item)
    {
        Paint(FocusItem, isLit: false, SKColors.White);
        FocusItem = marker == null ? null : item;
        bool isValid = carried == null || FitsAtMarker;
        Paint(FocusItem, isLit: true, isValid ? SKColors.White : misplaced);
        var framed = carried == null && item != null ? HouseEditorGrid.GetFootprint(item) : MarkerArea;
        marker?.ShowRoom(GetRoomOffset(currentRoom) + Object.Position);
        marker?.UpdateMarker(MarkerArea, framed, (carried == null ? item?.parentFurniture : TableUnderHand)?.topHeight ?? 0, carried != null, isValid);
        onSelectionChange?.Invoke();

        static void Paint(Item? piece, bool isLit, SKColor tint)
        {
            foreach (var renderer in piece.OrNull()?.Object.GetAllInChildren<ModelRenderer>(includeInactive: true) ?? [])
                (renderer.Highlighted, renderer.Tint) = (isLit, tint);
        }
    }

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

    /// <summary>Turns the back of the piece in hand to a side, if one is named.</summary>
    void TurnTo(int? side)
    {
        while (side != null && carried!.Item.Rotation != side)
            carried.Turn(right: true);
    }
}
