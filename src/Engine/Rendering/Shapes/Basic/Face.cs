/*
 * Fills a polygon with a fan of triangles that share one normal, worked out from the order of the
 * points.
 */
using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>A flat piece between its points, in the order of its rim; seen from both sides where asked.</summary>
public sealed class Face : Shape
{
    [Authored]
    public List<Vector3> Points { get; set; } = [];

    [Authored]
    public bool BothSides { get; set; }

    protected internal override void Build(ShapePainter painter)
    {
        var normal = Vector3.Zero;
        // Summed cross products point along the normal wherever the origin lies: a unit square
        // counter-clockwise in XY sums to (0, 0, 2).
        for (int i = 0; i < Points.Count; i++)
            normal += Vector3.Cross(Points[i], Points[(i + 1) % Points.Count]);
        normal = Vector3.Normalize(normal);
        Fan(painter.Mesh, normal, Vector3.Zero);
        if (BothSides)
            Fan(painter.Mesh, -normal, normal * -0.008f);
    }

    void Fan(MeshBuilder mesh, Vector3 normal, Vector3 offset)
    {
        var corners = Points.ConvertAll(point => mesh.Corner(point + offset, normal));
        // N points give N - 2 triangles, all from the first corner.
        for (int i = 2; i < corners.Count; i++)
            mesh.Triangle(corners[0], corners[i - 1], corners[i]);
    }
}
