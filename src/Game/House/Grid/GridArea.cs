/*
 * Models a block of grid cells whose x and y lie inside it, while x + width and y + height are the
 * first column and row beyond it. Overlap, containment and the walk over the cells all keep to
 * that half-open rule. Values never change in place, so growing or moving an area answers a new
 * one.
 */
using System.Globalization;

namespace Clipcaster.Game.House;

/// <summary>A rectangle of cells, written "x y width height".</summary>
public readonly record struct GridArea(int x, int y, int width, int height)
{
    /// <summary>
    /// Halves are cut to whole cells: from x 0, width 3 gives 1 and width 4 gives 2.
    /// </summary>
    public (int X, int Y) Centre => ((x + x + width) / 2, (y + y + height) / 2);

    /// <summary>Row by row.</summary>
    public IEnumerable<(int X, int Y)> Cells
    {
        get
        {
            for (int row = y; row < y + height; row++)
            for (int column = x; column < x + width; column++)
                yield return (column, row);
        }
    }

    /// <summary>
    /// Grows on all four sides, so width 3 grown by 1 becomes 5.
    /// </summary>
    public GridArea Grown(int cells) => new(x - cells, y - cells, width + 2 * cells, height + 2 * cells);

    /// <summary>Areas that only share an edge do not overlap.</summary>
    public bool Overlaps(GridArea other) => x < other.x + other.width && other.x < x + width && y < other.y + other.height && other.y < y + height;

    public bool Contains(int cellX, int cellY) => x <= cellX && cellX < x + width && y <= cellY && cellY < y + height;

    public bool Contains(GridArea other) => x <= other.x && y <= other.y && x + width >= other.x + other.width && y + height >= other.y + other.height;

    /// <summary>The nearest place of this rectangle within a larger one.</summary>
    public GridArea MovedInto(GridArea room) =>
        this with
        {
            x = Math.Max(room.x, Math.Min(x, room.x + room.width - width)),
            y = Math.Max(room.y, Math.Min(y, room.y + room.height - height)),
        };

    /// <summary>
    /// Takes exactly four whole numbers; the labelled form from ToString does not parse back.
    /// </summary>
    public static GridArea Parse(string text) =>
        text.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var x, var y, var width, var height]
            ? new(Number(x), Number(y), Number(width), Number(height))
            : throw new FormatException();

    public override string ToString() => $"(x: {x} y: {y} w: {width} h: {height})";

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
