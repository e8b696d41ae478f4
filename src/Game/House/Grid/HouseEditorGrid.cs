using System.Numerics;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.House;

/// <summary>
/// One layer of the home: which item occupies which cell. The second floor is laid out in the same grid, from row 32 on.
/// </summary>
public sealed class HouseEditorGrid(HouseLayer layer, int width, int height)
{
    /// <summary>Edge of a cell in metres.</summary>
    public const float cellSize = 0.25f;

    public const int secondFloorY = 32;

    /// <summary>Metres by which the second floor lies above the first.</summary>
    public const float secondFloorOffset = 3.25f;

    /// <summary>The second floor is a gallery behind the first: its first row lies this many cells before row 0.</summary>
    const int SecondFloorSetBack = 23;

    readonly Item?[,] houseMap = new Item?[width, height];

    public HouseLayer Layer { get; } = layer;

    /// <summary>The pieces on this layer, in the order in which they were placed.</summary>
    public List<Item> furnitures { get; } = [];

    /// <summary>Where the corner of a cell lies in the home.</summary>
    public static Vector3 GetCellPosition(float x, float y) =>
        y >= secondFloorY ? new(x * cellSize, secondFloorOffset, (y - secondFloorY - SecondFloorSetBack) * cellSize) : new(x * cellSize, 0, y * cellSize);

    public static Vector3 GetMiddleOf(GridArea area) => GetCellPosition(area.x, area.y) + new Vector3(area.width, 0, area.height) * (cellSize / 2);

    /// <summary>A point of the home in cells. All that lies behind the first floor is the second.</summary>
    public static Vector2 GetCellAt(Vector3 point) =>
        new(point.X / cellSize, point.Z / cellSize + (point.Z < -cellSize / 2 ? secondFloorY + SecondFloorSetBack : 0));

    public static GridArea GetFootprint(Item item, int x, int y) => new(x, y, item.width, item.height);

    public static GridArea GetFootprint(Item item) => GetFootprint(item, item.config.x, item.config.y);

    /// <summary>The item in a cell; none outside the grid.</summary>
    public Item? GetMapCell(int x, int y) => x >= 0 && x < width && y >= 0 && y < height ? houseMap[x, y] : null;

    public bool IsTable(int x, int y) => GetMapCell(x, y) is { isTable: true };

    public bool HasFurniture(Item item) => furnitures.Contains(item);

    /// <summary>Enters the item at the place of its row.</summary>
    public void AddHouseEditFurniture(Item item)
    {
        Mark(item, item);
        furnitures.Add(item);
    }

    public void RemoveHouseEditFurniture(Item item)
    {
        Mark(item, null);
        furnitures.Remove(item);
    }

    /// <summary>The items within a rectangle, column by column.</summary>
    public List<Item> GetItemsInArea(GridArea area)
    {
        var found = new List<Item>();
        for (int i = area.x; i < area.x + area.width; i++)
        for (int j = area.y; j < area.y + area.height; j++)
            if (GetMapCell(i, j) is { } item && !found.Contains(item))
                found.Add(item);
        return found;
    }

    /// <summary>The first item within the cells of one that is on another layer.</summary>
    public Item? GetItemInArea(Item areaItem) => GetItemsInArea(GetFootprint(areaItem)).FirstOrDefault();

    /// <summary>The other items within the footprint that the item would have at this cell.</summary>
    public List<Item> GetItemsOverlapOtherItem(Item item, int x, int y) => GetItemsInArea(GetFootprint(item, x, y)).FindAll(other => other != item);

    public bool CheckOverlapsOtherItem(Item item, int x, int y) => GetItemsOverlapOtherItem(item, x, y).Count > 0;

    /// <summary>Whether something there is too tall for a picture above it.</summary>
    public bool HasOverlapWallsItems(Item item, int x, int y) => GetItemsOverlapOtherItem(item, x, y).Exists(other => other.overlapWallItems);

    /// <summary>Takes up what stands on this table, and answers it.</summary>
    public List<Item> RemoveAllChilds(Item parent)
    {
        var children = furnitures.FindAll(item => item.parentFurniture == parent);
        foreach (var child in children)
            RemoveHouseEditFurniture(child);
        return children;
    }

    /// <summary>Whether the item may stand at this cell of this layer.</summary>
    /// <param name="companionMode">While a housemate's own furniture is placed.</param>
    public bool IsValidPosition(Item item, int x, int y, List<LockedArea> lockedAreas, bool companionMode) =>
        IsOpenTo(item, x, y, lockedAreas, companionMode) && !CheckOverlapsOtherItem(item, x, y);

    /// <summary>Like <see cref="IsValidPosition"/>, but ignores the pieces that stand there now.</summary>
    public bool IsOpenTo(Item item, int x, int y, List<LockedArea> lockedAreas, bool companionMode)
    {
        var area = GetFootprint(item, x, y);
        if (!new GridArea(0, 0, width, height).Contains(area))
            return false;
        foreach (var locked in lockedAreas)
        {
            bool isOpen =
                (locked.type == LockedAreaType.Door && item.itemType == InventoryItemType.Carpet)
                || (locked.type == LockedAreaType.CompanionRoom && companionMode)
                || (locked.type == LockedAreaType.NoWall && !item.isWallItem);
            if (!isOpen && locked.area.Overlaps(area))
                return false;
        }
        return !item.NeedsToFaceWall() || CheckFurnitureFaceWall(area, item.Rotation, lockedAreas);
    }

    /// <summary>Whether something that covers this rectangle has a wall behind its whole back.</summary>
    public bool CheckFurnitureFaceWall(GridArea area, int rotation, List<LockedArea> lockedAreas)
    {
        bool atEdge = rotation switch
        {
            WallSide.Back => area.y == 0,
            WallSide.Left => area.x == 0,
            WallSide.Front => area.y + area.height == height,
            WallSide.Right => area.x + area.width == width,
            _ => false,
        };
        if (atEdge)
            return true;
        bool found = false;
        foreach (var locked in lockedAreas)
            if (locked.type == LockedAreaType.Door && locked.area.Overlaps(area))
                return false;
            else if (locked.type is not (LockedAreaType.Door or LockedAreaType.NoWall))
                found |= locked.CheckFurnitureFaceWall(area, rotation);
        return found;
    }

    void Mark(Item item, Item? occupant)
    {
        var area = GetFootprint(item);
        for (int i = Math.Max(0, area.x); i < Math.Min(width, area.x + area.width); i++)
        for (int j = Math.Max(0, area.y); j < Math.Min(height, area.y + area.height); j++)
            houseMap[i, j] = occupant;
    }
}
