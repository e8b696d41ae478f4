using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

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
        painter.Mesh.Finish = painter.Mesh.Finish with { Grain = Grain ?? Rendering.Grain.Plaster };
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
