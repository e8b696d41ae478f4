using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Rendering.Shapes;

namespace Clipcaster.Engine.Animation.Shapes;

/// <summary>A shell over the skull down to a line, for hair and caps, or over the jaw up to it, for a beard. Belongs into <see cref="OnHead"/>.</summary>
public sealed class HeadShell : Shape
{
    const int Rows = 9,
        Around = 40;

    /// <summary>Thickness.</summary>
    [Authored]
    public float Lift { get; set; } = 0.02f;

    /// <summary>Where its rim runs, in degrees over the ears: at the front, the temples, before the ears, behind them, at the neck.</summary>
    [Authored]
    public List<float> Line { get; set; } = [44, 30, -12, -20, -48];

    /// <summary>Whether it covers what lies below the line.</summary>
    [Authored]
    public bool Below { get; set; }

    protected internal override void Build(ShapePainter painter)
    {
        var points = new Vector3[Rows + 2, Around];
        int top = Below ? -1 : 1;
        for (int i = 0; i < Around; i++)
        {
            float angle = i * 360f / Around,
                rim = Rim(angle);
            for (int row = 0; row <= Rows; row++)
            {
                float down = row / (float)Rows;
                points[row, i] = HeadForm.Surface(angle, 90 * top + (rim - 90 * top) * down, Lift * (down > 0.75f ? 1.75f - down : 1));
            }
            points[Rows + 1, i] = HeadForm.Surface(angle, rim - 3 * top, -0.006f);
        }
        painter.Mesh.Rings(points);
    }

    /// <summary>A copy of hair without what this hat covers, flat at its rim, and as it always falls further down.</summary>
    internal MeshData Press(MeshData hair)
    {
        // Heights are in degrees, as those of the rim.
        const float Covered = 2.5f,
            OnSkin = 0.003f,
            Room = 0.55f,
            TightBelowRim = 5,
            RoomForEachDegree = 0.004f;
        Matrix4x4.Invert(HeadForm.OnBody, out var toHead);
        var corners = hair.Vertices.ToArray();
        var isCovered = new bool[corners.Length];
        for (int i = 0; i < corners.Length; i++)
        {
            var (around, up, lift) = HeadForm.PlaceOf(Vector3.Transform(corners[i].Position, toHead));
            float below = Rim(around) - up;
            isCovered[i] = below < Covered;
            float most = isCovered[i] ? OnSkin : Lift * Room + RoomForEachDegree * Math.Max(0, below - TightBelowRim);
            if (lift > most)
                corners[i].Position = Vector3.Transform(HeadForm.Surface(around, up, most), HeadForm.OnBody);
        }
        // Left out altogether, since from afar both become so coarse that hair would stick through.
        return new(corners, [.. hair.Indices.Chunk(3).Where(triangle => !triangle.All(corner => isCovered[corner])).SelectMany(static triangle => triangle)]);
    }

    float Rim(float angle)
    {
        ReadOnlySpan<float> corners = [0, 55, 88, 110, 180];
        angle = MathF.Abs(angle > 180 ? angle - 360 : angle);
        int i = 0;
        while (i < 3 && angle > corners[i + 1])
            i++;
        float share = (angle - corners[i]) / (corners[i + 1] - corners[i]);
        return Line[i] + (Line[i + 1] - Line[i]) * (0.5f - 0.5f * MathF.Cos(share * MathF.PI));
    }
}
