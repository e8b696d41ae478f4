using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>A thin upright piece that looks along +Z, for pictures, screens and panes.</summary>
public sealed class Plate : Shape
{
    [Authored]
    public Vector2 Size { get; set; } = Vector2.One;

    protected internal override void Build(ShapePainter painter) => painter.Mesh.Plate(Vector3.Zero, Size.X, Size.Y);
}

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
        for (int i = 2; i < corners.Count; i++)
            mesh.Triangle(corners[0], corners[i - 1], corners[i]);
    }
}

/// <summary>A hanging curtain with folds, seen from both sides.</summary>
public sealed class Curtain : Shape
{
    [Authored]
    public Vector2 Size { get; set; } = new(0.5f, 1.8f);

    [Authored]
    public int Folds { get; set; } = 9;

    [Authored]
    public float Depth { get; set; } = 0.035f;

    protected internal override void Build(ShapePainter painter)
    {
        // Gathered above the hem, as if tied back a little.
        ReadOnlySpan<float> widths = [1, 1, 1, 0.80f, 0.92f, 1];
        int across = Folds * 4 + 1;
        var points = new Vector3[widths.Length, across];
        for (int row = 0; row < widths.Length; row++)
            for (int i = 0; i < across; i++)
            {
                float at = i / (across - 1f);
                points[row, i] = new(
                    (at - 0.5f) * Size.X * widths[row],
                    Size.Y * (0.5f - row / (widths.Length - 1f)),
                    Depth * MathF.Sin(at * Folds * MathF.Tau) * (0.6f + 0.1f * row)
                );
            }
        painter.Mesh.Rings(points, closed: false, facing: Vector3.UnitZ);
        painter.Mesh.Push(new Vector3(0, 0, -0.01f));
        painter.Mesh.Rings(points, closed: false, facing: -Vector3.UnitZ);
        painter.Mesh.Pop();
    }
}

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
            if (along.LengthSquared() < 1e-10f)
                continue;
            var normal = new Vector3(along.Y, -along.X, 0);
            if (Vector2.Dot(new(normal.X, normal.Y), (a + b) / 2 - middle) < 0)
                normal = -normal;
            mesh.Quad(new(a, Depth / 2), new(b, Depth / 2), new(b, -Depth / 2), new(a, -Depth / 2), Vector3.Normalize(normal));
        }
    }
}
