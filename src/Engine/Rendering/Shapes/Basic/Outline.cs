/*
 * Builds a slab centred on z = 0: a front and a back fanned from the average of the points, then a
 * quad for each edge to close the rim.
 */
using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>A flat outline with thickness, looking along +Z. The points go once around.</summary>
public sealed class Outline : Shape
{
    [Authored]
    public List<Vector2> Points { get; set; } = [];

    [Authored]
    public float Depth { get; set; } = 0.05f;

    protected internal override void Build(ShapePainter painter)
    {
        var mesh = painter.Mesh;
        // The divisor of at least 1 keeps an empty list from dividing by zero.
        var middle = Points.Aggregate(Vector2.Zero, (sum, point) => sum + point) / Math.Max(1, Points.Count);
        foreach (int side in (ReadOnlySpan<int>)[1, -1])
        {
            var normal = new Vector3(0, 0, side);
            int hub = mesh.Corner(new(middle, side * Depth / 2), normal);
            var rim = Points.ConvertAll(point => mesh.Corner(new(point, side * Depth / 2), normal));
            for (int i = 0; i < rim.Count; i++)
                mesh.Triangle(hub, rim[i], rim[(i + 1) % rim.Count]);
        }
        for (int i = 0; i < Points.Count; i++)
        {
            var (a, b) = (Points[i], Points[(i + 1) % Points.Count]);
            var along = b - a;
            // A repeated point, such as a last one equal to the first, has no direction to
            // normalize.
            if (along.LengthSquared() < 1e-10f)
                continue;
            var normal = new Vector3(along.Y, -along.X, 0);
            // Turns the normal away from the middle, so the points may run either way round.
            if (Vector2.Dot(new(normal.X, normal.Y), (a + b) / 2 - middle) < 0)
                normal = -normal;
            mesh.Quad(new(a, Depth / 2), new(b, Depth / 2), new(b, -Depth / 2), new(a, -Depth / 2), Vector3.Normalize(normal));
        }
    }
}
