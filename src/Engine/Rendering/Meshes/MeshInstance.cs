using System.Numerics;
using Clipcaster.Engine.Rendering.Gpu;
using Clipcaster.Engine.Scenes;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering;

public enum ShadowMode
{
    Cast,
    None,

    /// <summary>Unseen, but still keeps the sun out: ceilings and walls behind the camera.</summary>
    Only,
}

/// <summary>
/// One drawn copy of a mesh. Components such as <see cref="ModelRenderer"/> hold theirs and keep it up to date; add it
/// to the <see cref="RenderWorld"/> to have it drawn.
/// </summary>
public sealed class MeshInstance(MeshData mesh)
{
    /// <summary>Most bones a mesh may have.</summary>
    public const int MostBones = 64;

    string layer = "Default";

    public MeshData Mesh { get; set; } = mesh;

    /// <summary>A coarser copy that does for the shadow; null for the mesh itself.</summary>
    public MeshData? ShadowMesh { get; set; }
    public Matrix4x4 World { get; set; } = Matrix4x4.Identity;

    /// <summary>
    /// Three rows for each bone, from the mesh's own space at rest into the same space as posed; see
    /// <see cref="SetBone"/>. Null for a rigid mesh.
    /// </summary>
    public Vector4[]? Bones { get; set; }

    /// <summary>Room a posed mesh may fill, in its own space; null for the mesh's own.</summary>
    public Bounds? Reach { get; set; }

    /// <summary>Picture for the corners made with <see cref="MeshBuilder.Projection"/>, such as a face.</summary>
    public PictureArea Picture { get; set; }

    public SKColor Tint { get; set; } = SKColors.White;

    /// <summary>0 is there, 1 is gone.</summary>
    public float Vanish { get; set; }

    /// <summary>Draws a bright rim of two pixels around it.</summary>
    public bool Highlighted { get; set; }
    public bool Visible { get; set; } = true;
    public ShadowMode Shadow { get; set; }

    /// <summary>Characters get some light of their own from the viewer's side, so that faces read well.</summary>
    public bool IsCharacter { get; set; }

    /// <summary>Shows its tint alone, without light or shade, as something cut from paper.</summary>
    public bool IsFlat { get; set; }

    /// <summary>Does not fade where it hides what the picture is about.</summary>
    public bool StaysSolid { get; set; }

    /// <summary>The body that has it in its hands, or the thing that it is stuck to, with which it fades.</summary>
    public MeshInstance? Carrier { get; set; }

    /// <summary>Radius of the soft dark spot on the ground below; 0 for none.</summary>
    public float BlobRadius { get; set; }

    /// <summary>Left out while the viewer stands behind it, at its own -Z; for the walls of a room and the houses behind a camera.</summary>
    public bool Cutaway { get; set; }

    /// <summary>Never merged with its neighbours; for what moves most of the time.</summary>
    public bool Restless { get; set; }

    public string Layer
    {
        get => layer;
        set
        {
            if (ReferenceEquals(layer, value))
                return;
            layer = value;
            LayerBit = LayerMask.Bit(value);
        }
    }

    public Bounds Bounds => (Reach ?? Mesh.Bounds).Moved(World);

    /// <summary>The plane that the viewer must stand before; zero for none.</summary>
    internal Vector4 Front
    {
        get
        {
            if (!Cutaway)
                return default;
            var normal = Vector3.Normalize(Vector3.TransformNormal(Vector3.UnitZ, World));
            return new(normal, -Vector3.Dot(normal, World.Translation));
        }
    }

    /// <summary>1 while it hides what the picture is about, fading in between.</summary>
    internal float Veil { get; set; }

    internal uint LayerBit { get; private set; } = LayerMask.Bit("Default");
    internal StillGroup? Group { get; set; }
    internal StillLook StillLook { get; set; }
    internal int StillFrames { get; set; }
    internal int Unrest { get; set; }

    /// <summary>Writes one bone's rows into <see cref="Bones"/>.</summary>
    public void SetBone(int bone, in Matrix4x4 pose)
    {
        Bones ??= new Vector4[MostBones * 3];
        Bones[bone * 3] = new(pose.M11, pose.M21, pose.M31, pose.M41);
        Bones[bone * 3 + 1] = new(pose.M12, pose.M22, pose.M32, pose.M42);
        Bones[bone * 3 + 2] = new(pose.M13, pose.M23, pose.M33, pose.M43);
    }
}
