using System.Numerics;
using Clipcaster.Engine.Rendering;

namespace Clipcaster.Engine.Animation.Shapes;

/// <summary>Clothes that nobody wears, as on a shop's table.</summary>
public static class EmptyClothes
{
    /// <summary>Degrees that a sleeve stands off. Close to the body, a jumper looks like a suitcase.</summary>
    const float SleeveAngle = 30;

    /// <summary>A copy of a worn garment with its sleeves held apart.</summary>
    public static MeshData LaidOut(MeshData worn)
    {
        var corners = worn.Vertices.ToArray();
        for (int side = 0; side < 2; side++)
        {
            var (first, last) = ((int)Bone.LUpperArm + side * BoneNames.SideSize, (int)Bone.LThumb + side * BoneNames.SideSize);
            var shoulder = OnBone.Cut.Rest[first];
            var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(side == 0 ? SleeveAngle : -SleeveAngle));
            foreach (ref var corner in corners.AsSpan())
                if (corner.Bone >= first && corner.Bone <= last)
                {
                    corner.Position = shoulder + Vector3.Transform(corner.Position - shoulder, turn);
                    corner.Normal = Vector3.Transform(corner.Normal, turn);
                }
        }
        return new(corners, worn.Indices);
    }
}
