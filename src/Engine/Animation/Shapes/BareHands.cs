using System.Numerics;
using Clipcaster.Engine.Rendering.Shapes;

namespace Clipcaster.Engine.Animation.Shapes;

/// <summary>Both hands: palm, three fingers, thumb.</summary>
public sealed class BareHands : Shape
{
    protected internal override void Build(ShapePainter painter)
    {
        var mesh = painter.Mesh;
        var wrist = OnBone.Cut.RestOf(Bone.LHand);
        for (int side = 0; side < 2; side++)
        {
            int bone = side * BoneNames.SideSize;
            mesh.Push(Matrix4x4.CreateTranslation(wrist) * Matrix4x4.CreateScale(side == 0 ? 1 : -1, 1, 1));
            mesh.Bone = (int)Bone.LHand + bone;
            mesh.Push(Matrix4x4.CreateScale(0.82f, 1, 1.06f));
            mesh.Capsule(new(0, 0.012f, 0), new(0, -0.036f, 0), 0.029f, 0.032f, 10);
            mesh.Pop();
            mesh.Bone = (int)Bone.LFingers + bone;
            for (int finger = -1; finger <= 1; finger++)
            {
                var root = new Vector3(-0.001f, -0.044f, finger * 0.0205f);
                mesh.Capsule(root, root + new Vector3(-0.004f, finger == 0 ? -0.049f : -0.043f, finger * 0.004f), 0.0128f, 0.0108f, 7);
            }
            mesh.Bone = (int)Bone.LThumb + bone;
            mesh.Capsule(new(-0.004f, -0.016f, 0.018f), new(-0.010f, -0.052f, 0.046f), 0.0128f, 0.0108f, 7);
            mesh.Pop();
        }
        mesh.Bone = 0;
    }
}
