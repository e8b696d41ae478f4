/*
 * Lines children up along the axis passed to the constructor, 0 for RowLayout and 1 for
 * ColumnLayout. Measure adds up their sizes along that axis and takes the largest across it, then
 * Arrange divides the room granted. Both read the children's least and wanted sizes, so these must
 * be settled first.
 */
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Interface;

/// <summary>Children one after the other. What is left over goes to the flexible ones; what is missing, all give up together.</summary>
public abstract class LineLayout(int along) : LayoutGroup
{
    float spacing;
    bool stretch;

    [Authored]
    public float Spacing
    {
        get => spacing;
        set => Set(ref spacing, value);
    }

    /// <summary>Makes every child as thick as the group.</summary>
    [Authored]
    public bool Stretch
    {
        get => stretch;
        set => Set(ref stretch, value);
    }

    protected internal override void Measure(int axis)
    {
        float least = 0;
        float wanted = 0;
        foreach (var child in Items)
            if (axis == along)
            {
                least += Least(child, axis);
                wanted += Wanted(child, axis);
            }
            else
            {
                least = MathF.Max(least, Least(child, axis));
                wanted = MathF.Max(wanted, Wanted(child, axis));
            }
        float gaps = axis == along ? spacing * Math.Max(0, Items.Count - 1) : 0;
        Ask(axis, least + gaps, wanted + gaps);
    }

    protected internal override void Arrange(int axis)
    {
        float room = Inside[axis];
        if (axis != along)
        {
            foreach (var child in Items)
            {
                // Never below the child's least unless it wants less: wanted 80, least 50 and room
                // 30 give 50, which overflows.
                float thick = stretch || Growth(child, axis) > 0 ? room : MathF.Min(Wanted(child, axis), MathF.Max(room, Least(child, axis)));
                Place(child, axis, (room - thick) * Share(axis), thick);
            }
            return;
        }
        // Gaps enter both sums, so wanted minus least is only what the children can give up.
        float wanted = spacing * Math.Max(0, Items.Count - 1);
        float least = wanted;
        float growth = 0;
        foreach (var child in Items)
        {
            wanted += Wanted(child, axis);
            least += Least(child, axis);
            growth += Growth(child, axis);
        }
        float spare = room - wanted;
        // The part of its slack each child gives up, from 0 to -1: wanted 300, least 200 and room
        // 250 give -0.5. At -1 all have their least and the rest overflows. Without slack the
        // division would be by zero.
        float given = spare < 0 && wanted > least ? MathF.Max(-1, spare / (wanted - least)) : 0;
        // Alignment matters only when no child grows, as growth uses up the spare room.
        float at = spare > 0 && growth == 0 ? spare * Share(axis) : 0;
        foreach (var child in Items)
        {
            float extent = Wanted(child, axis) + given * (Wanted(child, axis) - Least(child, axis));
            if (spare > 0 && growth > 0)
                extent += spare * Growth(child, axis) / growth;
            Place(child, axis, at, extent);
            at += extent + spacing;
        }
    }
}

/// <summary>Children from left to right.</summary>
public sealed class RowLayout() : LineLayout(0);

/// <summary>Children from top to bottom.</summary>
public sealed class ColumnLayout() : LineLayout(1);
