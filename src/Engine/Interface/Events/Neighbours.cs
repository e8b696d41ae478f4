using System.Numerics;
using SkiaSharp;

namespace Clipcaster.Engine.Interface;

/// <summary>Finds which control lies next in a direction, as the eye would.</summary>
static class Neighbours
{
    /// <summary>How much the way aside to a control's middle counts where the control itself lies straight ahead.</summary>
    const float OverIt = 0.2f;

    public static Selectable? Find(Selectable from, MoveDirection direction, bool wrap)
    {
        var stage = from.Host.Get<InterfaceStage>();
        var way = direction switch
        {
            MoveDirection.Left => new Vector2(-1, 0),
            MoveDirection.Right => new Vector2(1, 0),
            MoveDirection.Up => new Vector2(0, -1),
            _ => new Vector2(0, 1),
        };
        var bounds = from.Area.Bounds;
        var centre = new Vector2(bounds.MidX, bounds.MidY);
        var edge = centre + way * new Vector2(bounds.Width, bounds.Height) / 2;
        return Best(from, stage, edge, way, false) ?? (wrap ? Best(from, stage, centre, -way, true) : null);
    }

    /// <summary>The one to start with: topmost, then leftmost, on the frontmost canvas that has any.</summary>
    public static Selectable? First(InterfaceStage stage)
    {
        Selectable? best = null;
        foreach (var control in stage.Selectables)
            if (IsCandidate(control, stage) && (best == null || Compare(control, best) < 0))
                best = control;
        return best;
    }

    static int Compare(Selectable a, Selectable b)
    {
        int order = (b.Area.Canvas?.Order ?? 0).CompareTo(a.Area.Canvas?.Order ?? 0);
        if (order != 0)
            return order;
        var (first, second) = (a.Area.Centre, b.Area.Centre);
        return MathF.Abs(first.Y - second.Y) > 8 ? first.Y.CompareTo(second.Y) : first.X.CompareTo(second.X);
    }

    static Selectable? Best(Selectable from, InterfaceStage stage, Vector2 start, Vector2 way, bool farthest)
    {
        Selectable? best = null;
        float bestScore = float.NegativeInfinity;
        foreach (var control in stage.Selectables)
        {
            if (control == from || control.Area.Canvas != from.Area.Canvas)
                continue;
            var to = control.Area.Centre - start;
            float along = Vector2.Dot(to, way);
            if (along <= 0.5f || LiesAcross(control.Area.Bounds, from.Area.Bounds, way))
                continue;
            float aside = (to - way * along).Length();
            // Of wide rows below a button at their end, the first comes next, though the middle of the last is more nearly below it.
            if (!farthest && aside <= (way.X != 0 ? control.Area.Bounds.Height : control.Area.Bounds.Width) / 2)
                aside *= OverIt;
            float score = farthest ? along - aside * aside : along / (along * along + aside * aside);
            if (score > bestScore && IsCandidate(control, stage))
                (best, bestScore) = (control, score);
        }
        return best;
    }

    /// <summary>A wide row below a small button is below it and not to its left, wherever the row's middle is. The same holds for a tall one beside it.</summary>
    static bool LiesAcross(SKRect other, SKRect from, Vector2 way) =>
        way.X != 0
            ? other.Left <= from.MidX && other.Right >= from.MidX && (other.Top >= from.Bottom || other.Bottom <= from.Top)
            : other.Top <= from.MidY && other.Bottom >= from.MidY && (other.Left >= from.Right || other.Right <= from.Left);

    static bool IsCandidate(Selectable control, InterfaceStage stage)
    {
        if (control.Navigation.Mode == NavigationMode.None || !control.CanBeSelected || control.Area.Canvas is not { } canvas)
            return false;
        // Rows scrolled out of sight can be reached; what a popup covers cannot.
        var centre = control.Area.Centre;
        if (!control.Area.clip.Contains(centre.X, centre.Y) || stage.Hit(canvas, centre) is not { } hit)
            return true;
        return hit.Object.IsWithin(control.Object);
    }
}
