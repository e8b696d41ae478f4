using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Rendering.Shapes;

namespace Clipcaster.Engine.Animation.Shapes;

/// <summary>Shapes that go along with one bone, measured from where it begins. Clothes are cut for the usual <see cref="Rig"/>.</summary>
public class OnBone : Shape
{
    internal static readonly Rig Cut = new();

    [Authored]
    public Bone Bone { get; set; }

    /// <summary>The same on the bone of the other side.</summary>
    [Authored]
    public bool Both { get; set; }

    [Authored]
    public List<Shape> Shapes { get; set; } = [];

    protected internal override void Build(ShapePainter painter)
    {
        Side(painter, Bone);
        if (!Both)
            return;
        painter.Mesh.Push(Matrix4x4.CreateScale(-1, 1, 1));
        Side(painter, Bone, (int)Bone + BoneNames.SideSize);
        painter.Mesh.Pop();
    }

    protected virtual Matrix4x4 Place(Bone bone) => Matrix4x4.CreateTranslation(Cut.RestOf(bone));

    void Side(ShapePainter painter, Bone placedLike, int? bone = null)
    {
        int before = painter.Mesh.Bone;
        painter.Mesh.Bone = bone ?? (int)placedLike;
        painter.Mesh.Push(Place(placedLike));
        painter.Add(Shapes);
        painter.Mesh.Pop();
        painter.Mesh.Bone = before;
    }
}

/// <summary>Shapes in the head's own space, around its middle.</summary>
public sealed class OnHead : OnBone
{
    /// <summary>Metres over the middle of the head.</summary>
    const float EarHeight = 0.03f,
        Fade = 0.11f;

    public OnHead() => Bone = Bone.Head;

    protected internal override void Build(ShapePainter painter)
    {
        // Hair in two colours turns from one to the other below the ears.
        if (painter.PartOrNone("tips") is { Alpha: > 0 } tips && painter.PartOrNone("hair") is { } hair)
        {
            float ears = HeadForm.OnBody.Translation.Y + EarHeight;
            painter.Mesh.Tinge = (place, colour) => colour == hair ? hair.Mix(tips, Math.Clamp((ears - place.Y) / Fade, 0, 1)) : colour;
        }
        base.Build(painter);
        painter.Mesh.Tinge = null;
    }

    protected override Matrix4x4 Place(Bone bone) => HeadForm.OnBody;
}
