using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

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

    /// <summary>Where none stands, such as on a path: left and back edge, then width and depth.</summary>
    [Authored]
    public List<Vector4> Gaps { get; set; } = [];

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
            float twist = float.DegreesToRadians(Twist * (2 * random.NextSingle() - 1));
            int number = random.Next(1000);
            if (Gaps.Exists(gap => place.X >= gap.X && place.X <= gap.X + gap.Z && place.Z >= gap.Y && place.Z <= gap.Y + gap.W))
                continue;
            painter.Mesh.Push(Matrix4x4.CreateScale(size, height, size) * Matrix4x4.CreateRotationY(twist) * Matrix4x4.CreateTranslation(place));
            foreach (var shape in Shapes)
                painter.Add(shape, number);
            painter.Mesh.Pop();
        }
    }
}
