/*
 * Puts children into equal cells, whatever sizes they ask for themselves. Measure reports the room
 * needed and Arrange hands out the cells, both using Length for the extent of a run of cells. The
 * width must be settled before height is measured, because ColumnsNow derives the row length from
 * the present width.
 */
using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Interface;

/// <summary>Children in cells of one size, row by row.</summary>
public sealed class GridLayout : LayoutGroup
{
    Vector2 cellSize = new(100);
    Vector2 spacing;
    int columns;

    [Authored]
    public Vector2 CellSize
    {
        get => cellSize;
        set => Set(ref cellSize, value);
    }

    [Authored]
    public Vector2 Spacing
    {
        get => spacing;
        set => Set(ref spacing, value);
    }

    /// <summary>How many cells make a row; 0 for as many as fit.</summary>
    [Authored]
    public int Columns
    {
        get => columns;
        set => Set(ref columns, value);
    }

    /// <summary>Cells in a row at the present width.</summary>
    public int ColumnsNow => columns > 0 ? columns : Math.Max(1, (int)((Inside.X + spacing.X + 0.01f) / (cellSize.X + spacing.X)));

    protected internal override void Measure(int axis)
    {
        int count = Items.Count;
        if (axis == 0)
        {
            // Free columns wish for a near-square, so 10 children want 4 across, but one cell is
            // the least.
            int widest = columns > 0 ? columns : Math.Max(1, (int)MathF.Ceiling(MathF.Sqrt(count)));
            Ask(axis, columns > 0 ? Length(columns, 0) : cellSize.X, Length(widest, 0));
        }
        else
        {
            float height = Length((count + ColumnsNow - 1) / ColumnsNow, 1);
            Ask(axis, height, height);
        }
    }

    protected internal override void Arrange(int axis)
    {
        int perRow = ColumnsNow;
        // A single short row counts only its own children, so it is aligned by what it really
        // fills.
        int lines = axis == 0 ? Math.Min(perRow, Items.Count) : (Items.Count + perRow - 1) / perRow;
        // Cells that overflow start at the padding, whatever the alignment.
        float start = MathF.Max(0, Inside[axis] - Length(lines, axis)) * Share(axis);
        for (int i = 0; i < Items.Count; i++)
            Place(Items[i], axis, start + (axis == 0 ? i % perRow : i / perRow) * (cellSize[axis] + spacing[axis]), cellSize[axis]);
    }

    float Length(int cells, int axis) => cells == 0 ? 0 : cells * cellSize[axis] + (cells - 1) * spacing[axis];
}
