using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering.Shapes;

namespace Clipcaster.Engine.Animation.Shapes;

/// <summary>A sleeve, trouser leg or bare limb along one bone, on both sides. Round ends hide the joints.</summary>
public sealed class Limb : Shape
{
    const int Steps = 3;

    /// <summary>LUpperArm, LForearm, LThigh or LCalf.</summary>
    [Authored]
    public Bone Along { get; set; } = Bone.LUpperArm;

    /// <summary>Part of the bone that is covered, from its beginning 0 to its end 1.</summary>
    [Authored]
    public Vector2 Part { get; set; } = new(0, 1);

    /// <summary>From its beginning to its end; more than two give a muscle.</summary>
    [Authored]
    public List<float> Radius { get; set; } = [0.05f, 0.045f];

    /// <summary>Round at the ends; a cuff is not.</summary>
    [Authored]
    public bool Round { get; set; } = true;

    [Authored]
    public int Sides { get; set; } = 12;

    protected internal override void Build(ShapePainter painter)
    {
        var start = OnBone.Cut.RestOf(Along);
        var way = OnBone.Cut.RestOf(Along + 1) - start;
        var profile = Radius.ConvertAll(radius => new Vector3(radius));
        var path = new Vector3[Steps + 1];
        var radii = new float[Steps + 1];
        for (int i = 0; i <= Steps; i++)
        {
            path[i] = start + way * (Part.X + (Part.Y - Part.X) * i / Steps);
            radii[i] = profile.Count == 1 ? profile[0].X : Spline.Through(profile, i / (float)Steps).X;
        }
        for (int side = 0; side < 2; side++)
        {
            painter.Mesh.Bone = (int)Along + side * BoneNames.SideSize;
            painter.Mesh.Push(Matrix4x4.CreateScale(side == 0 ? 1 : -1, 1, 1));
            painter.Mesh.Tube(path, radii, Sides, round: Round);
            painter.Mesh.Pop();
        }
        painter.Mesh.Bone = 0;
    }
}
