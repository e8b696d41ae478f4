using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Rendering.Shapes;

namespace Clipcaster.Engine.Animation.Shapes;

/// <summary>A piece of both shoes, laid over sections from heel to toe. It bends at the ball of the foot.</summary>
public sealed class Shoe : Shape
{
    const int Around = 14;

    /// <summary>From behind: place before the ankle, half the width, bottom and top over the ground.</summary>
    [Authored]
    public List<Vector4> Sections { get; set; } = [];

    /// <summary>1 is oval, less comes near a box.</summary>
    [Authored]
    public float Roundness { get; set; } = 0.6f;

    protected internal override void Build(ShapePainter painter)
    {
        var points = new Vector3[Sections.Count, Around];
        for (int row = 0; row < Sections.Count; row++)
        for (int i = 0; i < Around; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Around);
            var (z, width, bottom, top) = (Sections[row].X, Sections[row].Y, Sections[row].Z, Sections[row].W);
            points[row, i] = new(Oval.At(sin, Roundness) * width, (bottom + top) / 2 + Oval.At(cos, Roundness) * (top - bottom) / 2, z);
        }
        float across = OnBone.Cut.RestOf(Bone.LFoot).X;
        for (int side = 0; side < 2; side++)
        {
            var (foot, toe) = ((int)Bone.LFoot + side * BoneNames.SideSize, (int)Bone.LToe + side * BoneNames.SideSize);
            painter.Mesh.Push(Matrix4x4.CreateTranslation(across, 0, 0) * Matrix4x4.CreateScale(side == 0 ? 1 : -1, 1, 1));
            painter.Mesh.Skin = point => new BoneWeight(foot, toe, Math.Clamp((point.Z - 0.055f) / 0.05f, 0, 1));
            painter.Mesh.Rings(points, capped: true);
            painter.Mesh.Pop();
        }
        painter.Mesh.Skin = null;
    }
}
