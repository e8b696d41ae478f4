using SkiaSharp;

namespace Clipcaster.Game.Ui;

/// <summary>The parts of the window that something over the world must not cover.</summary>
sealed class TakenRoom
{
    const float Margin = 12;

    /// <summary>So much may rounding be out.</summary>
    const float Tolerance = 0.1f;

    readonly List<SKRect> taken = new(16);
    readonly List<float> lefts = new(33);
    readonly List<float> tops = new(33);

    public void Clear() => taken.Clear();

    /// <param name="margin">Kept free around it.</param>
    public void Add(SKRect part, float margin = Margin)
    {
        part.Inflate(margin, margin);
        taken.Add(part);
    }

    public bool IsFree(SKRect place)
    {
        place.Inflate(-Tolerance, -Tolerance);
        foreach (var part in taken)
            if (part.IntersectsWith(place))
                return false;
        return true;
    }

    /// <summary>The nearest free place, which lies at an edge of what is in the way; none when the window is full.</summary>
    public SKRect? FindNear(SKRect wanted, SKRect window, bool mayFall)
    {
        lefts.Clear();
        tops.Clear();
        lefts.Add(wanted.Left);
        tops.Add(wanted.Top);
        foreach (var part in taken)
        {
            lefts.Add(part.Left - wanted.Width);
            lefts.Add(part.Right);
            tops.Add(part.Top - wanted.Height);
            tops.Add(part.Bottom);
        }
        window.Inflate(Tolerance, Tolerance);
        SKRect? nearest = null;
        float shortest = float.MaxValue;
        foreach (float left in lefts)
        foreach (float top in tops)
        {
            float fall = top - wanted.Top;
            // Higher up it still stands over its place; lower down it covers what is there.
            float way = 1.5f * MathF.Abs(left - wanted.Left) + MathF.Max((mayFall ? 1 : 4) * fall, -fall);
            var place = SKRect.Create(left, top, wanted.Width, wanted.Height);
            if (way < shortest && window.Contains(place) && IsFree(place))
                (nearest, shortest) = (place, way);
        }
        return nearest;
    }
}
