using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface.Drawing;

namespace Clipcaster.Engine.Interface;

/// <summary>
/// Gives the rectangles directly below it their places and sizes. Widths are settled before heights, each first asked
/// for from the leaves up, then granted from the root down; axis 0 is the width, 1 the height.
/// </summary>
public abstract class LayoutGroup : AreaPart
{
    readonly List<Area> items = [];
    Vector4 padding;
    Anchor align;

    /// <summary>Kept free at left, top, right and bottom.</summary>
    [Authored]
    public Vector4 Padding
    {
        get => padding;
        set => Set(ref padding, value);
    }

    /// <summary>Where the children gather when there is room left.</summary>
    [Authored]
    public Anchor Align
    {
        get => align;
        set => Set(ref align, value);
    }

    /// <summary>The children it places, in their order.</summary>
    protected List<Area> Items => items;

    /// <summary>Room between the paddings as it stands now.</summary>
    protected Vector2 Inside => Vector2.Max(default, Area.extent - new Vector2(padding.X + padding.Z, padding.Y + padding.W));

    /// <summary>Says with <see cref="Ask"/> how much room the children need along the axis.</summary>
    protected internal abstract void Measure(int axis);

    /// <summary>Gives each child its <see cref="Place"/> along the axis.</summary>
    protected internal abstract void Arrange(int axis);

    internal void FindItems()
    {
        items.Clear();
        foreach (var child in Area.children)
            if (!child.IgnoreLayout)
                items.Add(child);
    }

    protected void Ask(int axis, float least, float wanted)
    {
        float around = Before(axis) + After(axis);
        Area.least[axis] = least + around;
        Area.wanted[axis] = wanted + around;
    }

    /// <summary>Places a child at a distance from the padding.</summary>
    protected void Place(Area child, int axis, float at, float extent) => Layout.Place(child, axis, Before(axis) + at, extent);

    protected static float Wanted(Area child, int axis) => child.wanted[axis];

    protected static float Least(Area child, int axis) => child.least[axis];

    protected static float Growth(Area child, int axis) => child.growth[axis];

    /// <summary>0, 0.5 or 1: how much of the room left over lies before the children.</summary>
    protected float Share(int axis) => axis == 0 ? (int)align % 3 / 2f : (int)align / 3 / 2f;

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Area.LayoutChanged();
    }

    float Before(int axis) => axis == 0 ? padding.X : padding.Y;

    float After(int axis) => axis == 0 ? padding.Z : padding.W;
}
