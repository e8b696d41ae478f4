using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Rendering.Shapes;

namespace Clipcaster.Engine.Animation.Shapes;

/// <summary>A shell over the skull down to a line, for hair and caps. Belongs into <see cref="OnHead"/>.</summary>
public sealed class HeadShell : Shape
{
    const int rows = 9,
        around = 40;

    /// <summary>Thickness.</summary>
    [Authored]
    public float Lift { get; set; } = 0.02f;

    /// <summary>Where its rim runs, in degrees over the ears: at the front, the temples, before the ears, behind them, at the neck.</summary>
    [Authored]
    public List<float> Line { get; set; } = [44, 30, -12, -20, -48];

    protected internal override void Build(ShapePainter painter)
    {
        var points = new Vector3[rows + 2, around];
        for (int i = 0; i < around; i++)
        {
            float angle = i * 360f / around,
                rim = Rim(angle);
            for (int row = 0; row <= rows; row++)
            {
                float down = row / (float)rows;
                points[row, i] = HeadForm.Surface(angle, 90 + (rim - 90) * down, Lift * (down > 0.75f ? 1.75f - down : 1));
            }
            points[rows + 1, i] = HeadForm.Surface(angle, rim - 3, -0.006f);
        }
        painter.Mesh.Rings(points);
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

/// <summary>A flat tapering lock that lies on the head. Belongs into <see cref="OnHead"/>.</summary>
public sealed class Lock : Shape
{
    const int steps = 9;

    /// <summary>Degrees around from the face, degrees over the ears, height over the skin.</summary>
    [Authored]
    public List<Vector3> Points { get; set; } = [];

    [Authored]
    public float Width { get; set; } = 0.04f;

    [Authored]
    public float Flatness { get; set; } = 0.42f;

    protected internal override void Build(ShapePainter painter)
    {
        var path = new Vector3[steps + 1];
        var radii = new float[steps + 1];
        for (int i = 0; i <= steps; i++)
        {
            float along = i / (float)steps;
            var place = Curve.Through(Points, along);
            path[i] = HeadForm.Surface(place.X, place.Y, place.Z);
            float taper = along > 0.55f ? MathF.Pow(1 - (along - 0.55f) / 0.45f, 0.7f) * 0.9f + 0.1f : 1;
            radii[i] = Width * (0.55f + 0.45f * MathF.Sin(MathF.Min(1, along * 1.6f) * MathF.PI / 2)) * taper;
        }
        painter.Mesh.Tube(path, radii, 9, Flatness, centre: Vector3.Zero);
    }
}

/// <summary>Hair that hangs down around the back of the head and swings a little. Belongs into <see cref="OnHead"/>.</summary>
public sealed class HangingHair : Shape
{
    const int steps = 7;

    [Authored]
    public int Count { get; set; } = 11;

    /// <summary>Degrees from the face at which the first and the last lock hang.</summary>
    [Authored]
    public Vector2 Around { get; set; } = new(72, 288);

    /// <summary>Height at which it ends, under the middle of the head.</summary>
    [Authored]
    public float End { get; set; } = -0.12f;

    /// <summary>By how much every other lock is longer.</summary>
    [Authored]
    public float Uneven { get; set; } = 0.012f;

    [Authored]
    public float Width { get; set; } = 0.034f;

    /// <summary>How far it bulges outwards half way down.</summary>
    [Authored]
    public float Bulge { get; set; } = 0.018f;

    /// <summary>How much the tips lag behind the head.</summary>
    [Authored]
    public float Swing { get; set; } = 0.5f;

    protected internal override void Build(ShapePainter painter)
    {
        float from = 0.02f;
        painter.Mesh.Skin = point => new BoneWeight((int)Bone.Head, (int)Bone.Hair, Swing * Math.Clamp((from - point.Y) / Math.Max(0.08f, from - End), 0, 1));
        for (int i = 0; i < Count; i++)
            Strand(painter.Mesh, Around.X + (Around.Y - Around.X) * i / Math.Max(1, Count - 1), End - Uneven * (i % 2));
        painter.Mesh.Skin = null;
    }

    void Strand(MeshBuilder mesh, float angle, float end)
    {
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        var outwards = new Vector3(sin, 0, cos);
        // Begins below the shell and comes out of it gradually.
        var top = HeadForm.Surface(angle, 52, 0.003f);
        var ear = HeadForm.Surface(angle, 8, 0.015f);
        var tip = new Vector3(ear.X, end, ear.Z) - outwards * 0.012f;
        var middle = new Vector3(ear.X, (ear.Y + end) / 2, ear.Z) + outwards * Bulge;
        Vector3[] points = [top, ear, middle, Vector3.Lerp(middle, tip, 0.7f) + outwards * 0.004f, tip];
        ReadOnlySpan<float> widths = [0.5f, 1, 1.05f, 0.85f, 0.34f];
        var path = new Vector3[steps + 1];
        var radii = new float[steps + 1];
        for (int i = 0; i <= steps; i++)
        {
            float along = i / (float)steps * 4;
            int k = Math.Min((int)along, 3);
            path[i] = Curve.Through(points, along / 4);
            radii[i] = Width * (widths[k] + (widths[k + 1] - widths[k]) * (along - k));
        }
        mesh.Tube(path, radii, 7, 0.45f, centre: new Vector3(0, middle.Y, 0));
    }
}

/// <summary>A tail of hair through its points, swinging from its root. Belongs into <see cref="OnHead"/>.</summary>
public sealed class HairTail : Shape
{
    [Authored]
    public List<Vector3> Points { get; set; } = [];

    [Authored]
    public List<float> Radius { get; set; } = [];

    protected internal override void Build(ShapePainter painter)
    {
        var (first, last) = (Points[0], Points[^1]);
        float length = MathF.Max(0.01f, Vector3.Distance(first, last));
        painter.Mesh.Skin = point => new BoneWeight((int)Bone.Head, (int)Bone.Hair, Math.Clamp(Vector3.Distance(point, first) / length * 1.6f - 0.1f, 0, 1));
        var path = new Vector3[13];
        var radii = new float[13];
        for (int i = 0; i < path.Length; i++)
        {
            float along = i / 12f;
            path[i] = Curve.Through(Points, along);
            float place = along * (Radius.Count - 1);
            int k = Math.Min((int)place, Radius.Count - 2);
            radii[i] = Radius[k] + (Radius[k + 1] - Radius[k]) * (place - k);
        }
        painter.Mesh.Tube(path, radii, 10);
        painter.Mesh.Skin = null;
    }
}

/// <summary>Curls all over the head down to the hairline. Belongs into <see cref="OnHead"/>.</summary>
public sealed class Curls : Shape
{
    [Authored]
    public int Count { get; set; } = 70;

    [Authored]
    public Vector2 Radius { get; set; } = new(0.034f, 0.044f);

    [Authored]
    public float Lift { get; set; } = 0.03f;

    /// <summary>Degrees over the ears down to which curls grow at the back.</summary>
    [Authored]
    public float Down { get; set; } = -35;

    /// <summary>The same at the face.</summary>
    [Authored]
    public float Forehead { get; set; } = 46;

    protected internal override void Build(ShapePainter painter)
    {
        var random = new Random(3);
        for (int i = 0; i < Count; i++)
        {
            // The golden angle spreads them evenly.
            float angle = i * 137.508f % 360,
                up = 90 - (i + 0.5f) / Count * (90 - Down);
            float fromFace = MathF.Abs(angle > 180 ? angle - 360 : angle);
            float line = fromFace > 95 ? Down : Forehead + (Math.Min(Down, 0) - Forehead) * MathF.Pow(fromFace / 95, 3);
            float radius = Radius.X + (Radius.Y - Radius.X) * random.NextSingle();
            if (up >= line)
                painter.Mesh.Ball(HeadForm.Surface(angle, up, Lift), radius, 9, 6);
        }
    }
}
