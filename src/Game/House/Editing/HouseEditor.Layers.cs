using Clipcaster.Game.Items;

namespace Clipcaster.Game.House;

/// <summary>Which of the pieces that lie, stand and hang above one another has the focus.</summary>
public sealed partial class HouseEditor
{
    static readonly HouseLayer[] fromAbove = [HouseLayer.Walls, HouseLayer.Top, HouseLayer.Middle, HouseLayer.Botom];

    /// <summary>The layer that the player has changed to. The marker keeps to it for as long as it can.</summary>
    HouseLayer? stayLayer;

    /// <summary>Whether another layer has a piece where the marker is.</summary>
    public bool CanChangeMarkerLayer => carried == null && NextLayersItem() != null;

    /// <summary>Passes the focus on to the next lower layer that has a piece here, and from the lowest to the highest.</summary>
    public void MoveCellLayer()
    {
        if (carried != null || NextLayersItem() is not { } next)
            return;
        stayLayer = next.isWallItem ? null : LayerOf(next);
        MovesFocusItemLayer(next);
    }

    Item? NextLayersItem()
    {
        int current = Array.IndexOf(fromAbove, FocusItem == null ? HouseLayer.Middle : LayerOf(FocusItem));
        var others = Enumerable.Range(current + 1, fromAbove.Length - 1).Select(index => GetMapAtLayer(fromAbove[index % fromAbove.Length])).ToList();
        // What is elsewhere on a rug comes after what stands where the marker is.
        var near = SnappedTo == null && Middle.GetMapCell(markerX, markerY) is { } standing ? HouseEditorGrid.GetFootprint(standing) : MarkerArea;
        return others
            .Select(grid => grid.GetMapCell(markerX, markerY) ?? grid.GetItemsInArea(near).FirstOrDefault())
            .Concat(others.Select(grid => FocusItem == null ? null : grid.GetItemInArea(FocusItem)))
            .FirstOrDefault(item => item != null);
    }

    /// <summary>The piece for the marker where it has come to: that of its first cell, else of one of the other three, else a rug.</summary>
    /// <param name="climbs">The highest piece in all four cells wins.</param>
    /// <param name="left">The piece that the marker comes from, which yields to any other.</param>
    Item? AutoSelectCellLayer(bool climbs, Item? left = null)
    {
        var under = HandAt(markerX, markerY).Cells.Where(cell => GetRoomArea(currentRoom).Contains(cell.X, cell.Y)).SelectMany(PiecesIn).ToList();
        var inLayer = under.Find(item => LayerOf(item) == stayLayer);
        if (inLayer != null || (stayLayer == HouseLayer.Middle && under.Count > 0))
            return inLayer;
        stayLayer = null;
        return under.OrderBy(item => (!Snaps(item), item == left)).ThenByDescending(item => climbs ? LayerOf(item) : 0).FirstOrDefault();
    }

    /// <summary>To the first piece of a layer within the cells of another; false when there is none.</summary>
    bool MoveLayerInArea(HouseLayer layer, Item areaItem)
    {
        if (GetMapAtLayer(layer).GetItemInArea(areaItem) is not { } item)
            return false;
        MovesFocusItemLayer(item);
        return true;
    }

    /// <summary>From the highest down.</summary>
    IEnumerable<Item> PiecesIn((int X, int Y) cell) => fromAbove.Select(layer => GetMapAtLayer(layer).GetMapCell(cell.X, cell.Y)).OfType<Item>();

    HouseLayer LayerOf(Item placed) => LayerFor(placed, placed.config.x, placed.config.y);
}
