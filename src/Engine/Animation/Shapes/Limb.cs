using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering.Shapes;

namespace Clipcaster.Engine.Animation.Shapes;

/// <summary>A sleeve, trouser leg or bare limb along one bone, on both sides. Round ends hide the joints.</summary>
public sealed class Limb : Shape
{
    /// <summary>LUpperArm, LForearm, LThigh or LCalf.</summary>
    [Authored]
    public Bone Along { get; set; } = Bone.LUpperArm;

    /// <summary>Part of the bone that is covered, from its beginning 0 to its end 1.</summary>
    [Authored]
    public Vector2 Part { get; set; } = new(0, 1);

    [Authored]
    public Vector2 Radius { get; set; } = new(0.05f, 0.045f);

    /// <summary>Round at the ends; a cuff is not.</summary>
    [Authored]
    public bool Round { get; set; } = true;

    [Authored]
    public int Sides { get; set; } = 14;

    protected internal override void Build(ShapePainter painter)
    {
        var start = OnBone.Cut.RestOf(Along);
        var way = OnBone.Cut.RestOf(Along + 1) - start;
        for (int side = 0; side < 2; side++)
        {
            painter.Mesh.Bone = (int)Along + side * Bones.SideSize;
            painter.Mesh.Push(Matrix4x4.CreateScale(side == 0 ? 1 : -1, 1, 1));
            var (from, to) = (start + way * Part.X, start + way * Part.Y);
            painter.Mesh.Tube([from, (from + to) / 2, to], [Radius.X, (Radius.X + Radius.Y) / 2, Radius.Y], Sides, round: Round);
            painter.Mesh.Pop();
        }
        painter.Mesh.Bone = 0;
    }
}
