using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Rendering.Shapes;

namespace Clipcaster.Engine.Animation.Shapes;

/// <summary>Hair that hangs down around the back of the head and swings a little. Belongs into <see cref="OnHead"/>.</summary>
public sealed class HangingHair : Shape
{
    const int Steps = 7;

    /// <summary>Width of a lock at five points from root to tip.</summary>
    static readonly float[] widths = [0.5f, 1, 1.05f, 0.85f, 0.34f];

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
        const float From = 0.02f;
        painter.Mesh.Skin = point => new BoneWeight((int)Bone.Head, (int)Bone.Hair, Swing * Math.Clamp((From - point.Y) / Math.Max(0.08f, From - End), 0, 1));
        for (int i = 0; i < Count; i++)
            Strand(painter.Mesh, Around.X + (Around.Y - Around.X) * i / Math.Max(1, Count - 1), End - Uneven * (i % 2));
        painter.Mesh.Skin = null;
    }

    void Strand(MeshBuilder mesh, float angle, float end)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        var outwards = new Vector3(sin, 0, cos);
        // Begins below the shell and comes out of it gradually.
        var top = HeadForm.Surface(angle, 52, 0.003f);
        var ear = HeadForm.Surface(angle, 8, 0.015f);
        var tip = new Vector3(ear.X, end, ear.Z) - outwards * 0.012f;
        var middle = new Vector3(ear.X, (ear.Y + end) / 2, ear.Z) + outwards * Bulge;
        Vector3[] points = [top, ear, middle, Vector3.Lerp(middle, tip, 0.7f) + outwards * 0.004f, tip];
        var path = new Vector3[Steps + 1];
        var radii = new float[Steps + 1];
        for (int i = 0; i <= Steps; i++)
        {
            float along = i / (float)Steps;
            path[i] = Spline.Through(points, along);
            radii[i] = Width * Spline.Between(widths, along);
        }
        mesh.Tube(path, radii, 7, 0.45f, centre: new Vector3(0, middle.Y, 0));
    }
}
