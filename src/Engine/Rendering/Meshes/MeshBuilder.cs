using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering;

/// <summary>
/// Collects simple shapes into one mesh. <see cref="Finish"/> and the place set with <see cref="Push(Matrix4x4)"/> hold for
/// whatever is added next. The shapes themselves are in the other files of this class.
/// </summary>
public sealed partial class MeshBuilder
{
    readonly List<MeshVertex> vertices = [];
    readonly List<Vector3> normals = [];
    readonly List<int> indices = [];
    readonly List<GlowDisc> glows = [];
    readonly Stack<Matrix4x4> places = new();
    Matrix4x4 place = Matrix4x4.Identity;
    Matrix4x4 normalPlace = Matrix4x4.Identity;
    MeshBuilder? leaves;

    public Finish Finish { get; set; } = SKColors.White;

    /// <summary>Bone that carries what is added next; see <see cref="MeshInstance.Bones"/>.</summary>
    public int Bone { get; set; }

    /// <summary>The bones of each corner, given its place, in place of <see cref="Bone"/>; for cloth over joints.</summary>
    public Func<Vector3, BoneWeight>? Skin { get; set; }

    /// <summary>Whether round things are of printed cloth: the picture keeps its scale, and goes half around and back, so that no seam shows.</summary>
    public bool IsCloth { get; set; }

    /// <summary>Picture position from 0 to 1 for each corner, given its place; the picture is the drawn instance's own.</summary>
    public Func<Vector3, Vector2>? Projection { get; set; }

    /// <summary>Brightness by place, for foliage that darkens towards the trunk.</summary>
    public Func<Vector3, float>? Shade { get; set; }

    /// <summary>Another colour by place in the whole mesh, for hair with tips of its own.</summary>
    public Func<Vector3, SKColor, SKColor>? Tinge { get; set; }

    public MeshData Build() => new([.. vertices], [.. indices], [.. glows]) { Leaves = leaves?.Build() };

    public void Push(Matrix4x4 local)
    {
        places.Push(place);
        Place(local * place);
    }

    public void Push(Vector3 position, float yaw = 0) => Push(Matrix4x4.CreateRotationY(float.DegreesToRadians(yaw)) * Matrix4x4.CreateTranslation(position));

    public void Pop() => Place(places.Pop());

    /// <summary>Adds a finished mesh, such as another model, at the current place.</summary>
    public void Add(MeshData mesh)
    {
        int first = vertices.Count;
        vertices.AddRange(mesh.Vertices);
        // Most pieces are only moved, which leaves their normals as they are.
        bool isTurned = !(place with { Translation = default }).IsIdentity;
        foreach (ref var vertex in CollectionsMarshal.AsSpan(vertices)[first..])
        {
            vertex.Position = Vector3.Transform(vertex.Position, place);
            var normal = vertex.Normal;
            if (isTurned)
                vertex.Normal = normal = Vector3.Normalize(Vector3.TransformNormal(normal, normalPlace));
            normals.Add(normal);
        }
        bool mirrored = place.GetDeterminant() < 0;
        for (int i = 0; i < mesh.Indices.Length; i += 3)
        {
            indices.Add(first + mesh.Indices[i]);
            indices.Add(first + mesh.Indices[mirrored ? i + 2 : i + 1]);
            indices.Add(first + mesh.Indices[mirrored ? i + 1 : i + 2]);
        }
        foreach (var glow in mesh.Glows)
            glows.Add(glow with { Centre = Vector3.Transform(glow.Centre, place) });
        if (mesh.Leaves != null)
            LeavesHere().Add(mesh.Leaves);
    }

    /// <summary>Adds what shows near by only, as leaves do.</summary>
    public void AddDetail(MeshData mesh) => LeavesHere().Add(mesh);

    /// <summary>A soft disc of light that faces the viewer, or lies on the ground.</summary>
    public void Glow(Vector3 centre, float radius, SKColor colour, float strength, bool nightOnly = true, bool onGround = false) =>
        glows.Add(new GlowDisc(Vector3.Transform(centre, place), radius, colour.ToLinear() * strength, nightOnly, onGround));

    /// <summary>Adds a corner and answers its number for <see cref="Triangle(int, int, int)"/>.</summary>
    public int Corner(Vector3 position, Vector3 normal, Vector2 picture = default)
    {
        float shade = Shade?.Invoke(position) ?? 1;
        var placed = Vector3.Transform(position, place);
        var colour = Tinge?.Invoke(placed, Finish.Colour) ?? Finish.Colour;
        var vertex = new MeshVertex
        {
            Position = placed,
            Red = Scaled(colour.Red, shade),
            Green = Scaled(colour.Green, shade),
            Blue = Scaled(colour.Blue, shade),
            Gloss = Scaled(255, Finish.Gloss),
            Glow = Scaled(127, Finish.Glow),
            NightGlow = Scaled(127, Finish.NightGlow ?? Finish.Glow),
            WetGloss = Scaled(255, Finish.WetGloss ?? Finish.Gloss),
            Bone = (byte)Bone,
            OtherBone =
                Finish.IsWater ? MeshVertex.Water
                : Finish.IsSky ? MeshVertex.Sky
                : (byte)0,
            OtherShare = (byte)Finish.Grain,
        };
        if (Projection != null)
            Place(ref vertex, Projection(position));
        else if (Finish.Picture is { } area)
            Place(ref vertex, area, Finish.NightPicture ?? area, picture);
        else if (Finish.NightPicture is { } night)
            Place(ref vertex, PictureArea.None, night, picture);
        if (Skin?.Invoke(position) is { } weight)
            (vertex.Bone, vertex.OtherBone, vertex.OtherShare) = ((byte)weight.Bone, (byte)weight.Other, Scaled(255, weight.Share));
        var turned = Vector3.TransformNormal(normal, normalPlace);
        turned = turned.LengthSquared() > 1e-12f ? Vector3.Normalize(turned) : Vector3.UnitY;
        vertex.Normal = turned;
        vertices.Add(vertex);
        normals.Add(turned);
        return vertices.Count - 1;
    }

    /// <summary>A triangle between three corners, turned so that it faces the way their normals do.</summary>
    public void Triangle(int a, int b, int c)
    {
        var (p, q, r) = (vertices[a].Position, vertices[b].Position, vertices[c].Position);
        var face = Vector3.Cross(q - p, r - p);
        if (face.LengthSquared() < 1e-14f)
            return;
        indices.Add(a);
        bool turned = Vector3.Dot(face, normals[a] + normals[b] + normals[c]) < 0;
        indices.Add(turned ? c : b);
        indices.Add(turned ? b : c);
    }

    public void Triangle(Vector3 a, Vector3 b, Vector3 c, Vector3 normal) => Triangle(Corner(a, normal), Corner(b, normal), Corner(c, normal));

    /// <summary>What is added there becomes <see cref="MeshData.Leaves"/>.</summary>
    MeshBuilder LeavesHere()
    {
        leaves ??= new MeshBuilder();
        leaves.Place(place);
        leaves.Finish = Finish;
        return leaves;
    }

    static void Place(ref MeshVertex vertex, Vector2 own)
    {
        vertex.Layer = vertex.NightLayer = MeshVertex.OwnPicture;
        vertex.U = vertex.NightU = Packed(own.X);
        vertex.V = vertex.NightV = Packed(own.Y);
    }

    static void Place(ref MeshVertex vertex, PictureArea day, PictureArea night, Vector2 at)
    {
        (vertex.Layer, vertex.NightLayer) = ((byte)day.Layer, (byte)night.Layer);
        vertex.U = Packed(day.Left + (day.Right - day.Left) * at.X);
        vertex.V = Packed(day.Top + (day.Bottom - day.Top) * at.Y);
        vertex.NightU = Packed(night.Left + (night.Right - night.Left) * at.X);
        vertex.NightV = Packed(night.Top + (night.Bottom - night.Top) * at.Y);
    }

    static ushort Packed(float value) => (ushort)MathF.Round(Math.Clamp(value, 0, 1) * 65535);

    static byte Scaled(float value, float by) => (byte)Math.Clamp(MathF.Round(value * by), 0, 255);

    void Place(Matrix4x4 value)
    {
        place = value;
        normalPlace = Matrix4x4.Invert(value, out var inverse) ? Matrix4x4.Transpose(inverse) : value;
    }
}
