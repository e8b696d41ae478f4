using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>A box around its place.</summary>
public sealed class Box : Shape
{
    [Authored]
    public Vector3 Size { get; set; } = Vector3.One;

    /// <summary>Rounding of the edges.</summary>
    [Authored]
    public float Bevel { get; set; }

    protected internal override void Build(ShapePainter painter) => painter.Mesh.Box(Vector3.Zero, Size, Bevel);
}

/// <summary>A ball or egg around its place.</summary>
public sealed class Ball : Shape
{
    [Authored]
    public Vector3 Radius { get; set; } = new(0.5f);

    [Authored]
    public int Sides { get; set; } = 14;

    protected internal override void Build(ShapePainter painter) => painter.Mesh.Ball(Vector3.Zero, Radius, Sides, Math.Max(4, Sides * 4 / 7));
}

/// <summary>Stands on its place.</summary>
public sealed class Cylinder : Shape
{
    [Authored]
    public float Radius { get; set; } = 0.5f;

    /// <summary>Radius at the top, where it differs.</summary>
    [Authored]
    public float? Top { get; set; }

    [Authored]
    public float Height { get; set; } = 1;

    [Authored]
    public float Bevel { get; set; }

    [Authored]
    public int Sides { get; set; } = 16;

    protected internal override void Build(ShapePainter painter) => painter.Mesh.Cylinder(Vector3.Zero, Radius, Height, Sides, Top, Bevel);
}

/// <summary>Turned on a lathe: "radius height, radius height, ..." from the bottom up. A pair written twice is a hard edge.</summary>
public sealed class Lathe : Shape
{
    [Authored]
    public List<Vector2> Profile { get; set; } = [];

    [Authored]
    public int Sides { get; set; } = 18;

    protected internal override void Build(ShapePainter painter) =>
        painter.Mesh.Lathe(Vector3.Zero, Sides, [.. Profile.SelectMany(pair => new[] { pair.X, pair.Y })]);
}

/// <summary>A round bar with round ends.</summary>
public sealed class Bar : Shape
{
    [Authored]
    public Vector3 From { get; set; }

    [Authored]
    public Vector3 To { get; set; } = Vector3.UnitY;

    [Authored]
    public float Radius { get; set; } = 0.02f;

    /// <summary>Radius at the far end, where it differs.</summary>
    [Authored]
    public float? End { get; set; }

    [Authored]
    public int Sides { get; set; } = 8;

    protected internal override void Build(ShapePainter painter) => painter.Mesh.Capsule(From, To, Radius, End, Sides);
}

/// <summary>A bent pipe through its points, with one radius or one for each.</summary>
public sealed class Tube : Shape
{
    [Authored]
    public List<Vector3> Points { get; set; } = [];

    [Authored]
    public List<float> Radius { get; set; } = [0.02f];

    [Authored]
    public int Sides { get; set; } = 8;

    [Authored]
    public bool Round { get; set; } = true;

    protected internal override void Build(ShapePainter painter) => painter.Mesh.Tube(Points.ToArray(), Radius.ToArray(), Sides, round: Round);
}

/// <summary>An uneven ball of leaves.</summary>
public sealed class Clump : Shape
{
    [Authored]
    public float Radius { get; set; } = 0.2f;

    [Authored]
    public int Seed { get; set; }

    protected internal override void Build(ShapePainter painter) => painter.Mesh.Clump(Vector3.Zero, Radius, Seed + painter.Number);
}

/// <summary>An upright wall from its place up, looking along +Z, with openings for doors and windows.</summary>
public sealed class Wall : Shape
{
    [Authored]
    public Vector2 Size { get; set; } = new(4, 3);

    /// <summary>Thickness, which lies behind the place.</summary>
    [Authored]
    public float Depth { get; set; } = 0.14f;

    /// <summary>Middle, foot, width and height of each, from the middle of the wall's foot.</summary>
    [Authored]
    public List<Vector4> Openings { get; set; } = [];

    protected internal override void Build(ShapePainter painter)
    {
        var cuts = Openings.SelectMany(hole => new[] { hole.X - hole.Z / 2, hole.X + hole.Z / 2 }).Concat([-Size.X / 2, Size.X / 2]).Order().ToList();
        for (int i = 1; i < cuts.Count; i++)
        {
            float left = cuts[i - 1],
                right = cuts[i],
                foot = 0;
            if (right - left < 0.001f)
                continue;
            foreach (var hole in Openings.Where(hole => MathF.Abs(hole.X - (left + right) / 2) < hole.Z / 2).OrderBy(hole => hole.Y))
            {
                Piece(foot, hole.Y);
                foot = hole.Y + hole.W;
            }
            Piece(foot, Size.Y);

            void Piece(float bottom, float top)
            {
                if (top - bottom > 0.001f)
                    painter.Mesh.Box(new((left + right) / 2, (bottom + top) / 2, -Depth / 2), new(right - left, top - bottom, Depth));
            }
        }
    }
}
