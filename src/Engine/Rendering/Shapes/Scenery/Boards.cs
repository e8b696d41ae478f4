/*
 * Lays a floor of flat planks at y = 0, row by row along x, with lengths and brightness from a
 * fixed seed so that each build gives the same floor. Build divides the area and sets the finish
 * of each board; Plank reads that finish back from the mesh and draws the board with a darker rim.
 */
using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>A floor of boards along x that end at different places.</summary>
public sealed class Boards : Shape
{
    const float Rim = 0.022f;

    [Authored]
    public Vector2 Size { get; set; } = new(4, 4);

    /// <summary>Width of a board.</summary>
    [Authored]
    public float Board { get; set; } = 0.3f;

    protected internal override void Build(ShapePainter painter)
    {
        var random = new Random(4);
        // Boards are stretched or squeezed to fill Size.Y in whole rows: 4 / 0.3 gives 13 rows of
        // 0.308.
        int rows = Math.Max(1, (int)MathF.Round(Size.Y / Board));
        float width = Size.Y / rows;
        // Only a grain set on this shape replaces wood; one taken over from the group is
        // overwritten here.
        var colour = painter.Mesh.Finish with { Grain = Grain ?? Rendering.Grain.Wood };
        for (int row = 0; row < rows; row++)
        {
            float x = -Size.X / 2;
            while (x < Size.X / 2 - 0.01f)
            {
                float length = Math.Min(1 + 0.9f * random.NextSingle(), Size.X / 2 - x);
                // Avoids a stub under 0.3 at the end of a row by lengthening the board before it.
                if (Size.X / 2 - x - length < 0.3f)
                    length = Size.X / 2 - x;
                painter.Mesh.Finish = colour with { Colour = colour.Colour.Brighter(1 + 0.075f * (2 * random.NextSingle() - 1)) };
                Plank(painter.Mesh, new(x, -Size.Y / 2 + width * row), new(x + length, -Size.Y / 2 + width * (row + 1)));
                x += length;
            }
        }
    }

    /// <summary>Darker towards its edges: a gap of some millimetres would be thinner than a pixel and show as dashes.</summary>
    static void Plank(MeshBuilder mesh, Vector2 from, Vector2 to)
    {
        var finish = mesh.Finish;
        // At most a quarter of the width, so that the rims of a board narrower than 0.088 still
        // leave a middle.
        float rim = Math.Min(Rim, (to.Y - from.Y) / 4);
        mesh.Finish = finish with { Colour = finish.Colour.Brighter(0.74f) };
        // Corners take the finish set at the time they are made, so the dark outer ones must come
        // before it is restored for the inner ones.
        var outer = Corners(0);
        mesh.Finish = finish;
        var inner = Corners(rim);
        Quad(inner.A, inner.B, inner.C, inner.D);
        Quad(outer.A, outer.B, inner.B, inner.A);
        Quad(outer.B, outer.C, inner.C, inner.B);
        Quad(outer.C, outer.D, inner.D, inner.C);
        Quad(outer.D, outer.A, inner.A, inner.D);

        (int A, int B, int C, int D) Corners(float inset)
        {
            var (a, b) = (from + new Vector2(inset), to - new Vector2(inset));
            return (At(a.X, a.Y), At(b.X, a.Y), At(b.X, b.Y), At(a.X, b.Y));
        }
        int At(float x, float z) => mesh.Corner(new(x, 0, z), Vector3.UnitY);
        void Quad(int a, int b, int c, int d)
        {
            mesh.Triangle(a, b, c);
            mesh.Triangle(a, c, d);
        }
    }
}
