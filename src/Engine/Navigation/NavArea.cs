using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering;

namespace Clipcaster.Engine.Navigation;

/// <summary>
/// Ground to walk on: a rectangle or any outline in the object's own x and z. Areas that overlap or touch join;
/// a tilted one is a ramp or a flight of stairs.
/// </summary>
public sealed class NavArea : NavShape
{
    Vector2 size = new(4, 4);
    List<Vector2> points = [];

    /// <summary>Around the object's origin; not used when there are <see cref="Points"/>.</summary>
    [Authored]
    public Vector2 Size
    {
        get => size;
        set => Set(ref size, value);
    }

    [Authored]
    public List<Vector2> Points
    {
        get => points;
        set => Set(ref points, value);
    }

    /// <summary>What the ground is made of, for steps: "Wood", "Sand", "Marmol", "Tierra" or any other name.</summary>
    [Authored]
    public string Kind { get; set; } = "";

    /// <summary>Where areas overlap, the higher one says what the ground is.</summary>
    [Authored]
    public int Priority { get; set; }

    /// <summary>Height as x, z and constant.</summary>
    internal Vector3 Plane { get; private set; }

    private protected override Bounds Measure(List<Vector3> corners)
    {
        if (points.Count > 2)
            foreach (var point in points)
                corners.Add(Object.ToWorld(new Vector3(point.X, 0, point.Y)));
        else
            foreach (var (x, z) in ((float, float)[])[(-1, -1), (1, -1), (1, 1), (-1, 1)])
                corners.Add(Object.ToWorld(new Vector3(x * size.X / 2, 0, z * size.Y / 2)));
        var up = Object.Up;
        var at = Object.Position;
        // A level floor keeps its exact height everywhere.
        Plane = up.Y > 0.99999f ? new Vector3(0, 0, at.Y) : new Vector3(-up.X / up.Y, -up.Z / up.Y, at.Y + (up.X * at.X + up.Z * at.Z) / up.Y);
        return Around(corners);
    }
}
