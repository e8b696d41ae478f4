using System.Numerics;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.House;

/// <summary>The rooms of the home, its walls, doors and stairs, and a grid for each layer of furniture. It knows what may stand where.</summary>
/// <param name="corner">The object that stands at the first cell.</param>
public sealed class FloorPlan(SceneObject corner, int width, int height, List<RoomArea> rooms, List<LockedArea> lockedAreas)
{
    readonly HouseEditorGrid?[] maps = new HouseEditorGrid?[Enum.GetValues<HouseLayer>().Length];

    /// <summary>Where the first cell lies in the world.</summary>
    public Vector3 Origin => corner.Position;

    public GridArea AllCells => new(0, 0, width, height);

    public List<RoomArea> Rooms => rooms;

    /// <summary>Stairs, walls and the outside, in the order in which they push the marker aside.</summary>
    public List<LockedArea> LockedAreas => lockedAreas;

    /// <summary>What stands on the floor.</summary>
    public HouseEditorGrid Middle => GetMapAtLayer(HouseLayer.Middle);

    /// <summary>What stands on tables.</summary>
    public HouseEditorGrid Top => GetMapAtLayer(HouseLayer.Top);

    /// <summary>Set while the furniture of a housemate is placed, which may stand in their room.</summary>
    public bool IsCompanionRoomOpen { get; set; }

    /// <summary>Keeps the rooms and walls that a home of this level has, and empties the grids.</summary>
    public void Reset(HouseLevel level, bool hasCompanion)
    {
        lockedAreas =
        [
            .. lockedAreas
                .Where(area => area.IsValid(level, hasCompanion))
                .OrderBy(area => area.type != LockedAreaType.Stairs)
                .ThenBy(area => area.type == LockedAreaType.OutHouse),
        ];
        rooms.RemoveAll(area => !area.IsValid(level));
        Array.Clear(maps);
    }

    public HouseEditorGrid GetMapAtLayer(HouseLayer layer) => maps[(int)layer] ??= new HouseEditorGrid(layer, width, height);

    /// <summary>The room that a cell belongs to; the first room where none does.</summary>
    public Room GetCurrentRoom(int x, int y) => rooms.Find(room => room.area.Contains(x, y))?.room ?? Room.A;

    /// <summary>Empty for a room that the home lacks.</summary>
    public GridArea GetRoomArea(Room room)
    {
        foreach (var known in rooms)
            if (known.room == room)
                return known.area;
        return default;
    }

    /// <summary>The room at a point of the world.</summary>
    public Room GetRoomAt(Vector3 point)
    {
        var cell = HouseEditorGrid.GetCellAt(point - Origin);
        // A cell wider on every side, so that doorways and the top of the stairs belong to a room too.
        foreach (var room in rooms)
            if (room.area.Overlaps(new GridArea((int)cell.X - 1, (int)cell.Y - 1, 3, 3)))
                return room.room;
        return Room.A;
    }

    /// <summary>The way from the first room to another.</summary>
    public Vector3 GetRoomOffset(Room room) => HouseEditorGrid.GetCellPosition(GetRoomArea(room).x, GetRoomArea(room).y);

    public IEnumerable<GridArea> AreasOf(LockedAreaType type) => lockedAreas.Where(locked => locked.type == type).Select(locked => locked.area);

    public IEnumerable<GridArea> DoorsOf(GridArea room) => AreasOf(LockedAreaType.Door).Where(room.Overlaps);

    public Item? GetTable(int x, int y) => Middle.IsTable(x, y) ? Middle.GetMapCell(x, y) : null;

    /// <summary>A decoration stands on the table that has room for all of it, and else on the floor.</summary>
    public HouseLayer LayerFor(Item item, int x, int y) =>
        item.isWallItem ? HouseLayer.Walls
        : item.itemType == InventoryItemType.Carpet ? HouseLayer.Botom
        : item.isDecoration && GetTable(x, y)?.CotainsArea(item, x, y) == true ? HouseLayer.Top
        : HouseLayer.Middle;

    public HouseLayer LayerOf(Item placed) => LayerFor(placed, placed.config.x, placed.config.y);

    /// <summary>Whether the item may stand at this cell, on the layer that it would have there.</summary>
    public bool Fits(Item item, int x, int y) => CheckValidPosition(item, x, y, LayerFor(item, x, y));

    /// <summary>The pieces that keep the item from standing at this cell.</summary>
    public List<Item> InTheWayOf(Item item, int x, int y)
    {
        var layer = LayerFor(item, x, y);
        var found = GetMapAtLayer(layer).GetItemsOverlapOtherItem(item, x, y);
        if (item.overlapWallItems)
            found.AddRange(GetMapAtLayer(HouseLayer.Walls).GetItemsOverlapOtherItem(item, x, y));
        if (layer == HouseLayer.Walls)
            found.AddRange(Middle.GetItemsOverlapOtherItem(item, x, y).Concat(Top.GetItemsOverlapOtherItem(item, x, y)).Where(other => other.overlapWallItems));
        return found;
    }

    /// <summary>
    /// The plants, lamps and the like that a corner of the home may push aside to stand at this cell; null if something else keeps it
    /// from standing there.
    /// </summary>
    public List<Item>? SmallThingsUnder(Item item, int x, int y)
    {
        const int MostCells = 9;
        return
            item.itemType == InventoryItemType.Workbench
            && WouldFit(item, x, y)
            && InTheWayOf(item, x, y) is { Count: > 0 } pieces
            && pieces.TrueForAll(IsSmall)
            ? pieces
            : null;

        bool IsSmall(Item piece) =>
            piece.itemType == InventoryItemType.Decoration
            && piece.width * piece.height <= MostCells
            && Middle.HasFurniture(piece)
            && !Top.furnitures.Exists(other => other.parentFurniture == piece);
    }

    /// <summary>Whether the item could stand at this cell if no other piece were in the way.</summary>
    public bool WouldFit(Item item, int x, int y) => Middle.IsOpenTo(item, x, y, lockedAreas, IsCompanionRoomOpen);

    public bool CheckValidPosition(Item item, int x, int y, HouseLayer layer)
    {
        // A tall piece may not stand before a wall item, nor a wall item hang behind a tall piece.
        if (item.overlapWallItems && GetMapAtLayer(HouseLayer.Walls).CheckOverlapsOtherItem(item, x, y))
            return false;
        if (layer == HouseLayer.Walls && (Middle.HasOverlapWallsItems(item, x, y) || Top.HasOverlapWallsItems(item, x, y)))
            return false;
        if (layer == HouseLayer.Top && (GetTable(x, y) is not { } table || !table.CotainsArea(item, x, y)))
            return false;
        return GetMapAtLayer(layer).IsValidPosition(item, x, y, lockedAreas, IsCompanionRoomOpen);
    }
}
