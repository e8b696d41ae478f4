using System.Numerics;
using Clipcaster.Engine.Interface;
using SkiaSharp;

namespace Clipcaster.Game.Ui;

/// <summary>How far a scroll view must move for one of its elements to be seen, with the margins of its list around it.</summary>
static class ScrollIntoView
{
    const float MarginAbove = 60;
    const float Margin = 10;

    /// <summary>Whether all of it can be seen.</summary>
    public static bool IsVisible(ScrollView view, Area element)
    {
        var (seen, rect) = (view.Viewport.Extent, view.Viewport.RectOf(element));
        return rect.Left >= 0 && rect.Top >= 0 && rect.Right <= seen.X && rect.Bottom <= seen.Y;
    }

    public static Vector2 OffsetFor(ScrollView view, Area element, LayoutGroup? layout)
    {
        var seen = view.Viewport.Extent;
        SKRect rect = view.Viewport.RectOf(element);
        var offset = view.Offset;
        var margins = layout?.Padding;
        if (view.Vertical)
        {
            if (seen.Y >= rect.Height && rect.Top < 0)
                offset.Y += rect.Top - (margins?.W ?? MarginAbove);
            else if (seen.Y < rect.Height || rect.Bottom > seen.Y)
                offset.Y += rect.Bottom - seen.Y + (margins?.Y ?? Margin);
        }
        if (view.Horizontal)
        {
            if (rect.Right > seen.X)
                offset.X += rect.Right - seen.X + (margins?.X ?? Margin);
            else if (rect.Left < 0)
                offset.X += rect.Left - (margins?.Z ?? Margin);
        }
        return Vector2.Max(offset, Vector2.Zero);
    }
}
