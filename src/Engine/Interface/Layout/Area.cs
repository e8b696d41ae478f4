using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface.Drawing;
using Clipcaster.Engine.Scenes;
using SkiaSharp;

namespace Clipcaster.Engine.Interface;

/// <summary>
/// The rectangle of an interface object, in canvas units: x to the right, y down. Its anchors are fractions of the
/// parent's rectangle, from the top left. Turn and scale come from the object, around the pivot; the object's own
/// position only shifts the picture, so a motion never disturbs the layout.
/// </summary>
public sealed class Area : Component
{
    Vector2 anchorMin;
    Vector2 anchorMax;
    Vector2 pivot;
    Vector2 position;
    Vector2 size;
    Vector2 minimum = new(-1);
    Vector2 preferred = new(-1);
    Vector2 maximum;
    Vector2 flexible;
    bool ignoreLayout;

    internal Canvas? canvas;
    internal Area? parent;
    internal readonly List<Area> children = [];
    internal readonly List<Graphic> graphics = [];
    internal LayoutGroup? group;
    internal IMeasured? measured;
    internal CanvasGroup? fade;
    internal Mask? mask;

    /// <summary>A canvas on this object that draws it apart from the rest.</summary>
    internal Canvas? layer;

    /// <summary>Place in the canvas's drawing order, and where its descendants end.</summary>
    internal int index = -1;
    internal int end;
    internal int seenIndex = -1;
    internal int seenMoves = -1;
    internal int seenStructure = -1;

    /// <summary>Top left in the parent, before turn and scale.</summary>
    internal Vector2 offset = default;
    internal Vector2 extent = default;
    internal Vector2 least = default;
    internal Vector2 wanted = default;
    internal Vector2 growth = default;
    internal bool widthIsOld = true;
    internal bool heightIsOld = true;

    internal Matrix3x2 matrix = Matrix3x2.Identity;
    internal SKRect clip;

    /// <summary>What its own graphics cover, and what they and everything below cover; empty rectangles when nothing.</summary>
    internal SKRect covered;
    internal SKRect coveredWithin;
    internal Vector2 posedExtent;
    internal bool mustPose = true;
    internal Vector2 shift;
    internal Ground? ground;
    internal bool invertsGround;

    /// <summary>Fractions of the parent that the top left corner is tied to.</summary>
    [Authored]
    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Change(ref anchorMin, value);
    }

    /// <summary>Fractions of the parent that the bottom right corner is tied to.</summary>
    [Authored]
    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Change(ref anchorMax, value);
    }

    /// <summary>
    /// The point of this rectangle that <see cref="Position"/> places; turn and scale happen around it. Around the middle
    /// where a layout group does the placing.
    /// </summary>
    [Authored]
    public Vector2 Pivot
    {
        get => pivot;
        set => Change(ref pivot, value);
    }

    /// <summary>From the anchors to the pivot.</summary>
    [Authored]
    public Vector2 Position
    {
        get => position;
        set => Change(ref position, value);
    }

    /// <summary>
    /// Where both anchors meet: the size itself, 0 for as much as the content asks. Between two anchors: what is added
    /// to the distance between them.
    /// </summary>
    [Authored]
    public Vector2 Size
    {
        get => size;
        set => Change(ref size, value);
    }

    /// <summary>Sets anchors and pivot together. Write it before position and margin.</summary>
    [Authored]
    public Anchor Anchor
    {
        get => AnchorPreset.Find(anchorMin, anchorMax);
        set
        {
            (anchorMin, anchorMax, pivot) = AnchorPreset.Of(value);
            LayoutChanged();
        }
    }

    /// <summary>Distances from the anchors at left, top, right and bottom; counts between two anchors only.</summary>
    [Authored]
    public Vector4 Margin
    {
        get => new(position.X + size.X * -pivot.X, position.Y + size.Y * -pivot.Y, -position.X - size.X * (1 - pivot.X), -position.Y - size.Y * (1 - pivot.Y));
        set
        {
            if (anchorMin.X != anchorMax.X)
                (size.X, position.X) = (-value.X - value.Z, value.X * (1 - pivot.X) - value.Z * pivot.X);
            if (anchorMin.Y != anchorMax.Y)
                (size.Y, position.Y) = (-value.Y - value.W, value.Y * (1 - pivot.Y) - value.W * pivot.Y);
            LayoutChanged();
        }
    }

    /// <summary>What a layout group grants at least; below 0 the content decides.</summary>
    [Authored]
    public Vector2 Minimum
    {
        get => minimum;
        set => Change(ref minimum, value);
    }

    /// <summary>What a layout group grants where it can; below 0 size or content decide.</summary>
    [Authored]
    public Vector2 Preferred
    {
        get => preferred;
        set => Change(ref preferred, value);
    }

    /// <summary>What it asks for at most, however long its content grows; 0 for no limit.</summary>
    [Authored]
    public Vector2 Maximum
    {
        get => maximum;
        set => Change(ref maximum, value);
    }

    /// <summary>Share of the room a layout group has left over.</summary>
    [Authored]
    public Vector2 Flexible
    {
        get => flexible;
        set => Change(ref flexible, value);
    }

    /// <summary>The parent's layout group leaves this one where its anchors put it.</summary>
    [Authored]
    public bool IgnoreLayout
    {
        get => ignoreLayout;
        set
        {
            if (ignoreLayout == value)
                return;
            ignoreLayout = value;
            LayoutChanged();
        }
    }

    public float Width => Extent.X;
    public float Height => Extent.Y;

    /// <summary>Width and height as laid out.</summary>
    public Vector2 Extent
    {
        get
        {
            Update();
            return extent;
        }
    }

    /// <summary>From this rectangle's top left into canvas units.</summary>
    public Matrix3x2 Matrix
    {
        get
        {
            Update();
            return matrix;
        }
    }

    /// <summary>The canvas it belongs to; null outside of one.</summary>
    public Canvas? Canvas => canvas.OrNull() ?? Canvas.RootOf(Object);

    /// <summary>The smallest upright rectangle around it, in canvas units.</summary>
    public SKRect Bounds => Geometry.Map(new SKRect(0, 0, Width, Height), Matrix);

    public Vector2 Centre => Vector2.Transform(Extent / 2, Matrix);

    /// <summary>Places another rectangle of the same canvas in this one's space.</summary>
    public SKRect RectOf(Area other)
    {
        Matrix3x2.Invert(Matrix, out var inverse);
        return Geometry.Map(new SKRect(0, 0, other.Width, other.Height), other.Matrix * inverse);
    }

    /// <summary>Whether a point in canvas units lies inside; the right and bottom edges are outside.</summary>
    public bool Contains(Vector2 point)
    {
        Update();
        return ContainsNow(point);
    }

    internal bool ContainsNow(Vector2 point)
    {
        if (!Matrix3x2.Invert(matrix, out var inverse))
            return false;
        var local = Vector2.Transform(point, inverse);
        // A button also counts where it stood before it went down, or a press on its upper edge would be no click.
        return local.X >= 0 && local.Y >= -shift.Y && local.X < extent.X && local.Y < extent.Y;
    }

    /// <summary>Says that what is inside asks for another size now.</summary>
    public void LayoutChanged()
    {
        if (index < 0)
            return;
        for (var area = this; area != null && !(area.widthIsOld && area.heightIsOld && area != this); area = area.parent)
            area.widthIsOld = area.heightIsOld = true;
        canvas!.layoutIsOld = true;
    }

    /// <summary>Draws this rectangle and all in it anew.</summary>
    public void Redraw()
    {
        if (index >= 0 && canvas is { } root)
            root.Stage.Damage(root, coveredWithin);
    }

    /// <summary>Says that its graphics reach further or less far than before.</summary>
    internal void CoverChanged()
    {
        mustPose = true;
        if (canvas != null)
            canvas.posesAreOld = true;
    }

    /// <summary>Shifts the picture of a pressed control without touching what its author set.</summary>
    internal void Shift(Vector2 value)
    {
        if (shift == value)
            return;
        shift = value;
        seenMoves = -1;
        if (canvas != null)
            canvas.posesAreOld = true;
    }

    internal void SetGround(Ground? value)
    {
        if (ground == value)
            return;
        ground = value;
        Redraw();
    }

    protected override void WhenEnabled() => Host.Scenes.Changes++;

    protected override void WhenDisabled() => Host.Scenes.Changes++;

    void Update() => Canvas?.Update();

    void Change(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        LayoutChanged();
    }
}
