/*
 * Gives an obstacle its outline and box: the setters mark the shape as changed, and the next
 * Refresh of the base class calls Measure, whose result NavMeshBuilder cuts out of the floor.
 */
using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering;

namespace Clipcaster.Engine.Navigation;

/// <summary>Something to walk around: a box, or a round thing when it has a radius. What hangs high or lies flat does not count.</summary>
public sealed class NavObstacle : NavShape
{
    Vector3 centre = new(0, 0.5f, 0);
    Vector3 size = Vector3.One;
    float radius;

    [Authored]
    public Vector3 Centre
    {
        get => centre;
        set => Set(ref centre, value);
    }

    [Authored]
    public Vector3 Size
    {
        get => size;
        set => Set(ref size, value);
    }

    [Authored]
    public float Radius
    {
        get => radius;
        set => Set(ref radius, value);
    }

    private protected override Bounds Measure(List<Vector3> corners)
    {
        // Eight corners on the circle; with radius 1 the middle of a side is 0.92 from the centre.
        // Of Size, just the height still counts.
        if (radius > 0)
            for (int i = 0; i < 8; i++)
                corners.Add(Object.ToWorld(centre + new Vector3(MathF.Cos(i * MathF.Tau / 8) * radius, 0, MathF.Sin(i * MathF.Tau / 8) * radius)));
        else
            foreach (var (x, z) in ((float, float)[])[(-1, -1), (1, -1), (1, 1), (-1, 1)])
                corners.Add(Object.ToWorld(centre + new Vector3(x * size.X / 2, 0, z * size.Z / 2)));
        // The corners lie at the height of the centre, so top and bottom are added for the
        // builder's height test.
        var half = new Vector3(0, size.Y / 2, 0);
        return Around(corners).Including(Object.ToWorld(centre - half)).Including(Object.ToWorld(centre + half));
    }
}
