/*
 * Merges the visible skins of a body into one mesh instance and keeps that instance in step with
 * the body. Changes to the skins only mark the mesh as old; Refresh does the work, and only while
 * the body is in view. It makes the instance when the body is first seen, then copies bones and
 * world matrix when their counters differ from those drawn last. Disabling drops the instance, so
 * the next sight builds it anew.
 */
using System.Numerics;
using Clipcaster.Engine.Animation.Faces;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;
using SkiaSharp;

namespace Clipcaster.Engine.Animation;

/// <summary>What is drawn of a body: all that it wears, as one mesh.</summary>
public sealed partial class Skeleton : IDrawn
{
    static readonly SKColor silhouette = SKColor.Parse("#2A1833");

    readonly List<SkinnedRenderer> skins = [];
    MeshInstance? picture;
    Face? face;
    bool skinIsOld = true;
    /// <summary>
    /// Counts of Poses and Object.Moves last copied to the picture; -1 means that nothing has been
    /// copied yet.
    /// </summary>
    int drawnPose = -1,
        drawnMoves = -1;

    /// <summary>0 is there, 1 is gone.</summary>
    [Authored]
    public float Vanish { get; set; }

    public bool Highlighted { get; set; }

    /// <summary>Shows only a dark shape, as of somebody unknown.</summary>
    public bool Silhouette { get; set; }

    /// <summary>All that the body shows now, hidden pieces left out.</summary>
    public IReadOnlyList<SkinnedRenderer> Skins => skins;

    /// <summary>The upright box around the body in the world.</summary>
    public Bounds Bounds => Room.Moved(Object.World);

    /// <summary>Its animator, which gives a body its pose when it comes into sight.</summary>
    internal Animator? Animator { get; set; }

    /// <summary>
    /// In the body's own space, a cube 1.9 wide that follows the pelvis as the pose moves it.
    /// </summary>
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

    /// <summary>
    /// Needed after a change to a skin's Visible or Mesh too, as Merge reads them only when the
    /// mesh is old or there is no picture.
    /// </summary>
    internal void SkinChanged() => skinIsOld = true;

    protected override void WhenEnabled() => Host.Get<RenderWorld>().Add(this);

    protected override void WhenDisabled()
    {
        Host.Get<RenderWorld>().Remove(this);
        if (picture != null)
            Host.Get<RenderWorld>().Remove(picture);
        picture = null;
    }

    void IDrawn.Refresh(RenderWorld world)
    {
        IsSeen = skins.Count > 0 && Vanish < 1 && world.IsInView(Bounds);
        if (picture == null)
        {
            if (!IsSeen)
                return;
            picture = new MeshInstance(Merge()) { IsCharacter = true, Restless = true, BlobRadius = 0.26f };
            (drawnPose, drawnMoves) = (-1, -1);
            world.Add(picture);
        }
        picture.Visible = IsSeen;
        // Nothing is copied while out of sight. The old mark and both counters stay behind, so the
        // next visible refresh catches up.
        if (!IsSeen)
            return;
        if (skinIsOld)
            picture.Mesh = Merge();
        // CatchUp may change the pose, so the counters are compared again afterwards instead of in
        // an else.
        if (drawnPose == Poses)
            Animator?.CatchUp();
        if (drawnPose != Poses)
        {
            drawnPose = Poses;
            for (int i = 0; i < BoneNames.Count; i++)
                picture.SetBone(i, Palette[i]);
            picture.Reach = Room;
        }
        if (drawnMoves != Object.Moves)
        {
            drawnMoves = Object.Moves;
            picture.World = Object.World;
        }
        picture.Layer = Object.Layer;
        picture.Vanish = Vanish;
        picture.Highlighted = Highlighted;
        picture.Tint = Silhouette ? silhouette : SKColors.White;
        // Searched for again on each visible refresh until a face is found, then kept.
        face = face.OrNull() ?? Object.GetInChildren<Face>();
        picture.Picture = face is { IsActive: true } && !Silhouette ? face.Picture : PictureArea.None;
    }

    MeshData Merge()
    {
        skinIsOld = false;
        var builder = new MeshBuilder();
        foreach (var skin in skins)
            if (skin.Visible && skin.Mesh is { } mesh)
                builder.Add(mesh);
        return builder.Build();
    }
}
