using System.Numerics;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;
using Clipper2Lib;

namespace Clipcaster.Engine.Navigation;

/// <summary>Something whose outline, seen from above, shapes the navigation mesh. The mesh follows it when it moves, hides or leaves.</summary>
public abstract class NavShape : Component
{
    int seenMoves = -1;
    bool changed = true;

    /// <summary>The box around the shape, in the world.</summary>
    internal Bounds Bounds { get; private set; }

    internal Path64 Outline { get; private set; } = [];

    protected override void WhenEnabled() => Host.Get<NavigationWorld>().Add(this);

    protected override void WhenDisabled() => Host.Get<NavigationWorld>().Remove(this);

    /// <summary>For the setters of whatever shapes it.</summary>
    protected void Set<T>(ref T field, T value)
    {
        field = value;
        changed = true;
    }

    /// <summary>Measures anew when the object has moved; true when it has.</summary>
    internal bool Refresh()
    {
        if (seenMoves == Object.Moves && !changed)
            return false;
        (seenMoves, changed) = (Object.Moves, false);
        var corners = new List<Vector3>();
        Bounds = Measure(corners);
        Outline = [.. corners.Select(corner => NavMeshBuilder.Point(corner))];
        if (!Clipper.IsPositive(Outline))
            Outline.Reverse();
        return true;
    }

    /// <summary>Answers the box around the shape and its corners in order, all in the world.</summary>
    private protected abstract Bounds Measure(List<Vector3> corners);

    private protected Bounds Around(List<Vector3> corners)
    {
        var bounds = Bounds.Empty;
        foreach (var corner in corners)
            bounds = bounds.Including(corner);
        return bounds;
    }
}
