/*
 * Works out the size and place of rectangles in a tree, one axis at a time. Measure fills least,
 * wanted and growth from the leaves up; Place then hands out offset and extent from the top down
 * and clears the mark that let Measure in. Width has to be measured and placed before height,
 * because content finds its height from the width already granted.
 */
namespace Clipcaster.Engine.Interface.Drawing;

/// <summary>Sizes and places rectangles; looks only where something changed.</summary>
static class Layout
{
    /// <summary>Finds what a rectangle asks for along the axis, from its leaves up.</summary>
    public static void Measure(Area area, int axis)
    {
        // A marked rectangle below an unmarked parent is not reached, so marks have to run up to
        // the top.
        if (!(axis == 0 ? area.widthIsOld : area.heightIsOld))
            return;
        foreach (var child in area.children)
            Measure(child, axis);
        area.least[axis] = area.wanted[axis] = 0;
        if (area.group is { } group)
        {
            group.FindItems();
            group.Measure(axis);
        }
        else if (area.measured is { } content)
        {
            area.wanted[axis] = axis == 0 ? content.MeasureWidth() : content.MeasureHeight(area.extent.X);
            area.least[axis] = content.CanShrink ? 0 : area.wanted[axis];
        }
        if (area.Size[axis] > 0)
            area.least[axis] = area.wanted[axis] = area.Size[axis];
        if (area.Preferred[axis] >= 0)
            area.wanted[axis] = area.Preferred[axis];
        if (area.Minimum[axis] >= 0)
            area.least[axis] = area.Minimum[axis];
        // Preferred without Minimum also lowers the least: Size 100 with Preferred 60 gives 60 for
        // both. Preferred 40 with Minimum 50 gives 50 for both.
        area.least[axis] = area.Preferred[axis] >= 0 && area.Minimum[axis] < 0 ? MathF.Min(area.least[axis], area.Preferred[axis]) : area.least[axis];
        area.wanted[axis] = MathF.Max(area.wanted[axis], area.least[axis]);
        if (area.Maximum[axis] > 0)
            (area.least[axis], area.wanted[axis]) = (MathF.Min(area.least[axis], area.Maximum[axis]), MathF.Min(area.wanted[axis], area.Maximum[axis]));
        area.growth[axis] = area.Flexible[axis];
    }

    /// <summary>Grants a rectangle its place in the parent, then those inside theirs.</summary>
    public static void Place(Area area, int axis, float offset, float extent)
    {
        bool resized = area.extent[axis] != extent;
        area.offset[axis] = offset;
        area.extent[axis] = extent;
        if (axis == 0 && resized)
            // Text and wrapping rows are as high as their width makes them.
            for (var at = area; at is { heightIsOld: false }; at = at.parent)
                at.heightIsOld = true;
        // A mere move ends here, since the offsets inside count from this rectangle.
        if (!resized && !(axis == 0 ? area.widthIsOld : area.heightIsOld))
            return;
        if (axis == 0)
            area.widthIsOld = false;
        else
            area.heightIsOld = false;
        area.group?.Arrange(axis);
        foreach (var child in area.children)
            if (area.group == null || child.IgnoreLayout)
                PlaceByAnchors(child, axis, extent);
    }

    static void PlaceByAnchors(Area child, int axis, float room)
    {
        float low = child.AnchorMin[axis] * room;
        float high = child.AnchorMax[axis] * room;
        float pivot = child.Pivot[axis];
        float extent = high - low + child.Size[axis];
        // Anchors that meet in a point span no room, so without a Size the measured wish decides.
        if (child.AnchorMin[axis] == child.AnchorMax[axis] && child.Size[axis] == 0)
            extent = child.wanted[axis];
        extent = MathF.Max(0, extent);
        // In a room of 200, anchors 0 and 1, Size -20 and pivot 0.5 give extent 180 at offset 100
        // - 90 = 10.
        Place(child, axis, low + (high - low) * pivot + child.Position[axis] - extent * pivot, extent);
    }
}
