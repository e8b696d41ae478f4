using System.Numerics;

namespace Clipcaster.Engine.Interface;

/// <summary>The usual places of a rectangle in its parent.</summary>
public enum Anchor
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Centre,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,

    /// <summary>As wide as the parent, at its top.</summary>
    TopEdge,
    BottomEdge,
    LeftEdge,
    RightEdge,

    /// <summary>As wide as the parent, at half its height.</summary>
    Across,
    Fill,

    /// <summary>Anchors of the author's own.</summary>
    Other,
}

static class AnchorPreset
{
    public static (Vector2 Min, Vector2 Max, Vector2 Pivot) Of(Anchor anchor)
    {
        if (anchor <= Anchor.BottomRight)
        {
            var point = new Vector2((int)anchor % 3 / 2f, (int)anchor / 3 / 2f);
            return (point, point, point);
        }
        return anchor switch
        {
            Anchor.TopEdge => (new(0, 0), new(1, 0), new(0.5f, 0)),
            Anchor.BottomEdge => (new(0, 1), new(1, 1), new(0.5f, 1)),
            Anchor.LeftEdge => (new(0, 0), new(0, 1), new(0, 0.5f)),
            Anchor.RightEdge => (new(1, 0), new(1, 1), new(1, 0.5f)),
            Anchor.Across => (new(0, 0.5f), new(1, 0.5f), new(0.5f, 0.5f)),
            _ => (new(0, 0), new(1, 1), new(0.5f, 0.5f)),
        };
    }

    public static Anchor Find(Vector2 min, Vector2 max)
    {
        for (var anchor = Anchor.TopLeft; anchor < Anchor.Other; anchor++)
            if (Of(anchor) is var known && known.Min == min && known.Max == max)
                return anchor;
        return Anchor.Other;
    }
}
