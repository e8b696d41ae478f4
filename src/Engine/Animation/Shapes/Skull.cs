using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering.Shapes;

namespace Clipcaster.Engine.Animation.Shapes;

/// <summary>The head with nose, ears and neck. Its front takes the picture of the face.</summary>
public sealed class Skull : Shape
{
    const int Rows = 18,
        Around = 28;

    /// <summary>How much wider than usual the jaw is below the mouth, and the cheeks are. Hair and hats lie above both.</summary>
    [Authored]
    public float Jaw { get; set; }

    [Authored]
    public float Cheeks { get; set; }

    /// <summary>Takes no picture, as the head of a dummy that shows off glasses.</summary>
    [Authored]
    public bool Faceless { get; set; }

    protected internal override void Build(ShapePainter painter)
    {
        var mesh = painter.Mesh;
        mesh.Bone = (int)Bone.Head;
        mesh.Push(HeadForm.OnBody);
        var points = new Vector3[Rows + 1, Around];
        for (int row = 0; row <= Rows; row++)
        for (int i = 0; i < Around; i++)
            points[row, i] = Formed(HeadForm.Surface(i * 360f / Around, 90 - 180f * row / Rows));
        mesh.Projection = Faceless ? null : HeadForm.OnPicture;
        mesh.Rings(points);
        mesh.Projection = null;
        mesh.Ball(new(0, -0.048f, 0.147f), new Vector3(0.0140f, 0.0115f, 0.0125f), 12, 7);
        foreach (int side in (ReadOnlySpan<int>)[1, -1])
            mesh.Ball(new(side * 0.146f, -0.022f, -0.008f), new Vector3(0.016f, 0.030f, 0.022f), 10, 6);
        mesh.Pop();
        mesh.Bone = (int)Bone.Neck;
        var neck = OnBone.Cut.RestOf(Bone.Neck);
        mesh.Capsule(neck + new Vector3(0, -0.015f, 0), neck + new Vector3(0, 0.105f, 0.005f), 0.050f, 0.047f, 14);
        mesh.Bone = 0;
    }

    Vector3 Formed(Vector3 point)
    {
        float down = Easing.Smooth((-0.02f - point.Y) / 0.09f),
            cheek = (point.Y + 0.05f) / 0.04f;
        point.X *= 1 + Jaw * down + Cheeks * MathF.Exp(-cheek * cheek);
        return point;
    }
}
