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

/// <summary>A roof over its place, the ridge along x: sloped at both ends by <see cref="Hip"/>, or with open gables at 0.</summary>
public sealed class Roof : Shape
{
    /// <summary>Width, height and depth.</summary>
    [Authored]
    public Vector3 Size { get; set; } = new(5, 1.5f, 5);

    /// <summary>How much shorter the ridge is at each end.</summary>
    [Authored]
    public float Hip { get; set; }

    protected internal override void Build(ShapePainter painter)
    {
        var mesh = painter.Mesh;
        float x = Size.X / 2,
            z = Size.Z / 2;
        foreach (int side in (ReadOnlySpan<int>)[1, -1])
        {
            var slope = Vector3.Normalize(new(0, z, side * Size.Y));
            mesh.Quad(new(Hip - x, Size.Y, 0), new(x - Hip, Size.Y, 0), new(x, 0, side * z), new(-x, 0, side * z), slope);
            if (Hip > 0)
                mesh.Triangle(new(side * (x - Hip), Size.Y, 0), new(side * x, 0, z), new(side * x, 0, -z), Vector3.Normalize(new(side * Size.Y, Hip, 0)));
            // Rows of tiles; over a gable their ends would stick out.
            for (int row = 1; row < 5 && Hip > 0; row++)
            {
                float down = row / 5f,
                    end = x - Hip * (1 - down);
                mesh.Box(new(0, Size.Y * (1 - down) + 0.015f, side * z * down), new(end * 2, 0.05f, 0.08f));
            }
        }
    }
}

/// <summary>Copies of its shapes in uneven rows, for woods and towns in the distance.</summary>
public sealed class Scatter : Shape
{
    [Authored]
    public int Columns { get; set; } = 5;

    [Authored]
    public int Rows { get; set; } = 5;

    /// <summary>From one column to the next, and from one row to the next.</summary>
    [Authored]
    public Vector3 Across { get; set; } = new(5, 0, 0);

    [Authored]
    public Vector3 Back { get; set; } = new(0, 0, -5);

    /// <summary>How far a copy may stand from its place, and how many degrees it may turn.</summary>
    [Authored]
    public Vector3 Astray { get; set; } = new(1, 0, 1);

    [Authored]
    public float Twist { get; set; } = 15;

    /// <summary>Smallest and greatest size, and the same for height alone.</summary>
    [Authored]
    public Vector2 Sizes { get; set; } = Vector2.One;

    [Authored]
    public Vector2 Heights { get; set; } = Vector2.One;

    [Authored]
    public int Seed { get; set; }

    [Authored]
    public List<Shape> Shapes { get; set; } = [];

    protected internal override void Build(ShapePainter painter)
    {
        var random = new Random(Seed);
        for (int row = 0; row < Rows; row++)
            for (int column = 0; column < Columns; column++)
            {
                var place =
                    Across * (column - (Columns - 1) / 2f + (row % 2) * 0.45f)
                    + Back * row
                    + Astray * new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle());
                float size = float.Lerp(Sizes.X, Sizes.Y, random.NextSingle());
                float height = size * float.Lerp(Heights.X, Heights.Y, random.NextSingle());
                float twist = Twist * (2 * random.NextSingle() - 1) * MathF.PI / 180;
                painter.Mesh.Push(Matrix4x4.CreateScale(size, height, size) * Matrix4x4.CreateRotationY(twist) * Matrix4x4.CreateTranslation(place));
                int number = random.Next(1000);
                foreach (var shape in Shapes)
                    painter.Add(shape, number);
                painter.Mesh.Pop();
            }
    }
}

/// <summary>A smooth sheet as wide as x, bent along its points of height and depth, seen from above and before it.</summary>
public sealed class Sheet : Shape
{
    [Authored]
    public float Width { get; set; } = 3;

    /// <summary>Height and depth (y and z), from the far end to the near one.</summary>
    [Authored]
    public List<Vector2> Profile { get; set; } = [];

    protected internal override void Build(ShapePainter painter)
    {
        var points = new Vector3[Profile.Count, 2];
        for (int row = 0; row < Profile.Count; row++)
        {
            points[row, 0] = new(-Width / 2, Profile[row].X, Profile[row].Y);
            points[row, 1] = new(Width / 2, Profile[row].X, Profile[row].Y);
        }
        painter.Mesh.Rings(points, closed: false, facing: Vector3.Normalize(new(0, 1, 1)));
    }
}
