using System.Numerics;
using Clipcaster.Engine.Animation.Faces;
using Clipcaster.Engine.Animation.Shapes;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;
using SkiaSharp;

namespace Clipcaster.Engine.Animation;

/// <summary>What is drawn of a body: all that it wears, as one mesh.</summary>
public sealed partial class Skeleton : IDrawn
{
    /// <summary>Metres, through a usual lens, from which a coarse mesh will do.</summary>
    const float FarFrom = 10;

    static readonly SKColor silhouette = SKColor.Parse("#5A3A68");

    readonly List<SkinnedRenderer> skins = [];

    /// <summary>The garments in the present meshes. Most bodies reappear in the same clothes and need no new mesh.</summary>
    readonly List<MeshData> worn = [];
    MeshInstance? near,
        far;
    Face? face;
    bool skinIsOld = true,
        isFar;
    int drawnPose = -1,
        drawnMoves = -1;

    /// <summary>0 is there, 1 is gone.</summary>
    [Authored]
    public float Vanish { get; set; }

    public bool Highlighted { get; set; }

    /// <summary>Whoever else stands between the camera and what it follows vanishes; for this one the camera moves aside.</summary>
    public bool StaysSolid
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            var solid = Host.Get<RenderWorld>().Solid;
            if (value)
                solid.Add(this);
            else
                solid.Remove(this);
        }
    }

    /// <summary>Shows only a dark shape, as of somebody unknown.</summary>
    public bool Silhouette { get; set; }

    /// <summary>Counts up with every change of what is worn.</summary>
    public int Dressings { get; private set; }

    /// <summary>The upright box around the body in the world.</summary>
    public Bounds Bounds => Room.Moved(Object.World);

    /// <summary>What is drawn of it now.</summary>
    internal MeshInstance? Shown { get; private set; }

    /// <summary>Its animator, which gives a body its pose when it comes into sight.</summary>
    internal Animator? Animator { get; set; }

    Bounds Room => new(places[(int)Bone.Pelvis] - new Vector3(0.95f), places[(int)Bone.Pelvis] + new Vector3(0.95f));

    internal void Add(SkinnedRenderer skin)
    {
        skins.Add(skin);
        SkinChanged();
    }

    internal void Remove(SkinnedRenderer skin)
    {
        skins.Remove(skin);
        SkinChanged();
    }

    internal void SkinChanged()
    {
        Dressings++;
        skinIsOld = true;
        Host.Get<RenderWorld>().Changes++;
    }

    protected override void WhenEnabled()
    {
        var world = Host.Get<RenderWorld>();
        world.Add(this);
        if (near != null)
            world.Add(near);
        if (far != null)
            world.Add(far);
    }

    protected override void WhenDisabled()
    {
        var world = Host.Get<RenderWorld>();
        world.Remove(this);
        StaysSolid = false;
        TakeOut(world, near);
        TakeOut(world, far);
    }

    void IDrawn.Refresh(RenderWorld world)
    {
        float distance = skins.Count > 0 && Vanish < 1 ? world.NearestView(Bounds) : float.PositiveInfinity;
        IsSeen = !float.IsPositiveInfinity(distance);
        // A visible body keeps its old mesh until the new one is ready, or it would vanish for a frame.
        bool wasShown = near is { Visible: true } || far is { Visible: true };
        bool isUrgent = skinIsOld && wasShown;
        if (skinIsOld && !WearsTheSame())
        {
            TakeOut(world, near);
            TakeOut(world, far);
            near = far = null;
        }
        skinIsOld = false;
        // The border is wide, so that nobody who stands on it flickers.
        isFar = distance > (isFar ? FarFrom - 1 : FarFrom);
        if (skins.Count > 0)
            Merge(world, isUrgent);
        var shown =
            !IsSeen ? null
            : isFar ? far ?? near
            : near ?? far;
        Hide(near, shown);
        Hide(far, shown);
        Shown = shown;
        if (shown == null)
            return;
        if (drawnPose == Poses)
            Animator?.CatchUp();
        if (drawnPose != Poses || !shown.Visible)
        {
            drawnPose = Poses;
            for (int i = 0; i < BoneNames.Count; i++)
                shown.SetBone(i, Palette[i]);
            shown.Reach = Room;
        }
        if (drawnMoves != Object.Moves || !shown.Visible)
        {
            drawnMoves = Object.Moves;
            shown.World = Object.World;
        }
        shown.Visible = true;
        shown.Layer = Object.Layer;
        shown.Vanish = Vanish;
        shown.StaysSolid = StaysSolid;
        shown.Highlighted = Highlighted;
        shown.Tint = Silhouette ? silhouette : SKColors.White;
        shown.IsFlat = Silhouette;
        shown.Picture = FacePicture();

        static void Hide(MeshInstance? picture, MeshInstance? shown)
        {
            if (picture != null && picture != shown)
                picture.Visible = false;
        }
    }

    /// <summary>Makes the meshes that are wanted, as far as this frame has time for it. Behind a cover there is time for all.</summary>
    void Merge(RenderWorld world, bool isUrgent)
    {
        if (near == null && (world.IsCovered || (IsSeen && !isFar && (isUrgent || Prepare(world, far: false)))))
            near = Make(world, far: false);
        // The near mesh comes first, since it also casts the shadow of the far one.
        if (far == null && (world.IsCovered || (IsSeen && ((isUrgent && isFar) || Prepare(world, far: true)))))
            far = Make(world, far: true);
        near?.ShadowMesh = far?.Mesh;
        // A face may need a new sheet of pictures, which takes longer still.
        if (world.IsCovered)
            FacePicture();
    }

    /// <summary>Makes the mesh of each garment, which is most of the work; true once there is time left to join them.</summary>
    bool Prepare(RenderWorld world, bool far)
    {
        foreach (var skin in skins)
            if (skin.Visible && !skin.IsMade(far))
            {
                if (!world.HasTimeFor(Bounds))
                    return false;
                _ = far ? skin.Mesh?.Far : skin.Mesh;
            }
        return world.HasTimeFor(Bounds);
    }

    PictureArea FacePicture()
    {
        face = face.OrNull() ?? Object.GetInChildren<Face>();
        return face is { IsActive: true } && !Silhouette ? face.Picture : PictureArea.None;
    }

    /// <summary>All that is worn, as one mesh.</summary>
    MeshInstance Make(RenderWorld world, bool far)
    {
        worn.Clear();
        var drawn = new List<MeshData>();
        bool hasCoat = skins.Exists(static skin => skin.Visible && skin.IsCoat);
        foreach (var skin in skins)
            if (skin.Visible && skin.Mesh is { } mesh)
            {
                worn.Add(mesh);
                var garment = far ? mesh.Far : mesh;
                drawn.Add(hasCoat && skin.GoesBelowCoats ? Trunk.BelowCoat(garment) : garment);
            }
        var picture = new MeshInstance(MeshData.Join(drawn))
        {
            IsCharacter = true,
            Restless = true,
            Bones = new Vector4[MeshInstance.MostBones * 3],
            BlobRadius = 0.26f,
            Visible = false,
        };
        world.Add(picture);
        return picture;
    }

    bool WearsTheSame()
    {
        int same = 0;
        foreach (var skin in skins)
            if (skin.Visible && (!skin.IsMade(far: false) || (skin.Mesh is { } mesh && (same == worn.Count || worn[same++] != mesh))))
                return false;
        return same == worn.Count;
    }

    static void TakeOut(RenderWorld world, MeshInstance? picture)
    {
        picture?.Visible = false;
        if (picture != null)
            world.Remove(picture);
    }
}
