/*
 * Keeps a flat list of the rectangles below the topmost canvas and brings it up to date in up to
 * three steps: Collect lists them, LayOut sizes them, Pose finds their matrices, clips and covered
 * parts. Each step marks the next as old, so Update must run them in this order. Places whose look
 * changed are reported to the stage as damage. A canvas inside another does none of this; it only
 * becomes the layer of its rectangle, by which the stage sorts.
 */
using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface.Drawing;
using Clipcaster.Engine.Scenes;
using SkiaSharp;

namespace Clipcaster.Engine.Interface;

/// <summary>
/// The sheet that interface objects below it are laid out and drawn on. The topmost one spans the window, in units
/// of which there are never fewer than 1280 by 720. One inside another lifts its part to an order of its own.
/// </summary>
public sealed class Canvas : AreaPart
{
    /// <summary>The smallest canvas every screen is laid out for.</summary>
    public static readonly Vector2 SmallestSize = new(1280, 720);

    /// <summary>
    /// Parents come before their children, and a rectangle with all its descendants fills the
    /// places from its index up to, but not including, its end.
    /// </summary>
    readonly List<Area> nodes = new(64);
    readonly List<Area> before = new(64);
    int order;
    bool ownOrder = true;
    Vector2 pictureSize;
    Vector2 size;
    int seenChanges = -1;
    /// <summary>
    /// Reading an Area's Extent or Matrix calls Update again; during an update that inner call
    /// returns at once and sees what is worked out so far.
    /// </summary>
    bool updating;

    internal bool layoutIsOld = true;
    internal bool posesAreOld = true;

    /// <summary>Higher ones lie in front.</summary>
    [Authored]
    public int Order
    {
        get => order;
        set
        {
            if (order == value)
                return;
            order = value;
            OrderChanged();
        }
    }

    /// <summary>Whether a canvas inside another has its own order at all.</summary>
    [Authored]
    public bool OwnOrder
    {
        get => ownOrder;
        set
        {
            if (ownOrder == value)
                return;
            ownOrder = value;
            OrderChanged();
        }
    }

    /// <summary>Size of a canvas that is drawn into a picture of its own, for a screen in the 3D world; 0 for the window.</summary>
    [Authored]
    public Vector2 PictureSize
    {
        get => pictureSize;
        set
        {
            if (pictureSize == value)
                return;
            // Must run before the size changes: the old size tells whether the sheet is this
            // canvas's own or the stage's shared one.
            ForgetPicture();
            pictureSize = value;
            Sheet = value == default ? Stage.Screen : new Sheet();
            posesAreOld = layoutIsOld = true;
        }
    }

    /// <summary>Width and height in its own units.</summary>
    public Vector2 Size => pictureSize != default ? pictureSize : Stage.CanvasSize;

    /// <summary>Pixels for one unit.</summary>
    public float Scale => pictureSize != default ? 1 : Stage.Scale;

    /// <summary>
    /// Decided on enabling and false while disabled; without it Update does nothing.
    /// </summary>
    public bool IsRoot { get; private set; }

    internal InterfaceStage Stage { get; private set; } = null!;
    internal Sheet Sheet { get; private set; } = null!;
    internal List<Area> Nodes => nodes;

    /// <summary>The canvas that lays out this object: the topmost one above it.</summary>
    public static Canvas? RootOf(SceneObject item)
    {
        // Goes all the way up, so the last canvas met, the topmost, wins.
        Canvas? found = null;
        for (var at = item; at != null; at = at.Parent)
            found = at.Get<Canvas>() ?? found;
        return found is { IsRoot: true } ? found : null;
    }

    /// <summary>Brings sizes and places up to date at once, in place of at the end of the frame.</summary>
    public void Update()
    {
        if (updating || !IsRoot)
            return;
        // Catches a resized window. At 2560 by 1080 pixels the scale is min(2, 1.5) = 1.5, so the
        // size is about 1707 by 720 units.
        if (size != Size)
            (size, layoutIsOld, posesAreOld) = (Size, true, true);
        if (seenChanges == Host.Scenes.Changes && !layoutIsOld && !posesAreOld)
            return;
        updating = true;
        try
        {
            // Runs even when only poses are old, and may itself mark them old, so it has to come
            // before the tests below.
            if (StructureIsOld())
                Collect();
            if (layoutIsOld)
                LayOut();
            if (posesAreOld)
                Pose();
            // Taken after the work, so that changes counted during it, as when a missing Area is
            // added, start no further round.
            seenChanges = Host.Scenes.Changes;
        }
        finally
        {
            // Reset even if a control throws, or this canvas would never be laid out again.
            updating = false;
        }
    }

    protected override void WhenCreated()
    {
        Stage = Host.Get<InterfaceStage>();
        // Keeps a sheet that PictureSize made earlier.
        Sheet ??= Stage.Screen;
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        // The search starts at the parent, or this canvas would find itself.
        IsRoot = Object.Parent?.GetInParents<Canvas>() == null;
        if (IsRoot)
            Stage.Add(this);
        else
            OrderChanged();
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        if (IsRoot)
        {
            // The rectangles must let go of this canvas, as they may be listed by another one
            // later. The emptied list makes the next update collect anew.
            foreach (var area in nodes)
            {
                Stage.Damage(this, area.covered);
                Forget(area);
            }
            nodes.Clear();
            Stage.Remove(this);
        }
        else
            OrderChanged();
        IsRoot = false;
    }

    protected override void WhenDestroyed() => ForgetPicture();

    void ForgetPicture()
    {
        if (pictureSize != default)
            Sheet.Dispose();
    }

    void OrderChanged()
    {
        // Order and OwnOrder can be set before WhenCreated has found the stage.
        if (Stage == null)
            return;
        Stage.OrderChanged();
        Area.Redraw();
    }

    /// <summary>
    /// Also notes moved objects on the way: a move needs new poses but no new list. AreaPart sets
    /// seenStructure to -1 to force a true here.
    /// </summary>
    bool StructureIsOld()
    {
        if (nodes.Count == 0)
            return true;
        foreach (var area in nodes)
        {
            if (area.seenStructure != area.Object.Structure)
                return true;
            if (area.seenMoves != area.Object.Moves)
                posesAreOld = true;
        }
        return false;
    }

    /// <summary>Lists every active rectangle in drawing order. What is new, gone or lies at another depth is drawn anew.</summary>
    void Collect()
    {
        before.Clear();
        before.AddRange(nodes);
        nodes.Clear();
        // Add numbers again whatever is still there, so those left at -1 afterwards are gone.
        foreach (var area in before)
            area.index = -1;
        Add(Area, null);
        int highest = -1;
        foreach (var area in nodes)
        {
            // Finds what was overtaken. If the former places now read 0, 2, 1, the last is below
            // the highest, 2, and is drawn anew. A mere gap, as in 0, 2, 3, damages nothing here.
            if (area.seenIndex >= 0 && area.seenIndex < highest)
                Stage.Damage(this, area.covered);
            highest = Math.Max(highest, area.seenIndex);
        }
        foreach (var area in before)
            if (area.index < 0)
            {
                Stage.Damage(this, area.covered);
                Forget(area);
            }
        // Only now, since the comparison above needs the former places.
        foreach (var area in nodes)
            area.seenIndex = area.index;
        before.Clear();
        layoutIsOld = posesAreOld = true;
        Stage.OrderChanged();
    }

    /// <summary>
    /// Lists a rectangle and then, by recursion, all active ones below it. Parts are searched again
    /// only where something changed.
    /// </summary>
    void Add(Area area, Area? parent)
    {
        var item = area.Object;
        bool isNew = area.canvas != this || area.seenIndex < 0;
        bool changed = isNew || area.parent != parent || area.seenStructure != item.Structure;
        if (isNew)
        {
            // Clears its old place on the canvas it came from; the covered part is then emptied,
            // as it means nothing on this one.
            if (area.canvas is { } other)
                Stage.Damage(other, area.covered);
            (area.seenIndex, area.covered) = (-1, default);
        }
        (area.canvas, area.parent, area.index) = (this, parent, nodes.Count);
        area.seenStructure = item.Structure;
        nodes.Add(area);
        if (changed)
            FindParts(area);
        area.children.Clear();
        for (int i = 0; i < item.Children.Count; i++)
        {
            var child = item.Children[i];
            if (!child.ActiveSelf || child.IsDestroyed)
                continue;
            // An object without a rectangle gets one that fills its parent, so the chain of
            // parents has no gaps.
            var below = AreaOf(child);
            Add(below, area);
            area.children.Add(below);
        }
        // With index 3 and two childless children at 4 and 5, this is 6.
        area.end = nodes.Count;
        // Needs the index and canvas set above, and does nothing without an index.
        if (changed)
            area.LayoutChanged();
    }

    static void FindParts(Area area)
    {
        area.graphics.Clear();
        (area.group, area.measured, area.fade, area.mask, area.layer) = (null, null, null, null, null);
        var components = area.Object.Components;
        for (int i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (component.IsDestroyed || !component.Enabled)
                continue;
            // Stands apart from the chain below, because a graphic can also be measured. Of
            // several parts of one kind the last counts.
            if (component is Graphic graphic)
                area.graphics.Add(graphic);
            if (component is IMeasured measured)
                area.measured = measured;
            else if (component is LayoutGroup group)
                area.group = group;
            else if (component is CanvasGroup fade)
                area.fade = fade;
            else if (component is Mask mask)
                area.mask = mask;
            else if (component is Canvas { IsRoot: false } canvas)
                area.layer = canvas;
        }
        // Other graphics may cover more or less even where matrix and size stay the same.
        area.mustPose = true;
    }

    void LayOut()
    {
        layoutIsOld = false;
        var root = Area;
        // Widths are placed before heights are measured, so a height may depend on the final
        // width.
        for (int axis = 0; axis < 2; axis++)
        {
            Layout.Measure(root, axis);
            Layout.Place(root, axis, 0, axis == 0 ? size.X : size.Y);
        }
        posesAreOld = true;
    }

    /// <summary>Finds where every rectangle stands on the canvas and what it covers.</summary>
    void Pose()
    {
        posesAreOld = false;
        var everything = new SKRect(-1e6f, -1e6f, 1e6f, 1e6f);
        // Parents come first in the list, so their matrix and clip are already new here.
        for (int i = 0; i < nodes.Count; i++)
        {
            var area = nodes[i];
            var parent = area.parent;
            area.seenMoves = area.Object.Moves;
            var matrix = parent == null ? Matrix3x2.Identity : LocalMatrix(area) * parent.matrix;
            // A mask cuts what lies below its rectangle, not the graphics on it.
            var clip =
                parent == null ? everything
                : parent.mask != null ? Geometry.Common(parent.clip, Geometry.Map(new SKRect(0, 0, parent.extent.X, parent.extent.Y), parent.matrix))
                : parent.clip;
            if (!area.mustPose && matrix == area.matrix && clip == area.clip && area.posedExtent == area.extent)
                continue;
            // Damages the old place here and the new one below; Cover needs the new matrix and
            // clip in between.
            Stage.Damage(this, area.covered);
            (area.matrix, area.clip, area.posedExtent, area.mustPose) = (matrix, clip, area.extent, false);
            area.covered = Cover(area);
            Stage.Damage(this, area.covered);
        }
        foreach (var area in nodes)
            area.coveredWithin = area.covered;
        // Backwards, so that each rectangle has gathered all its descendants before it is added to
        // its parent. Stops before 0, the root, which has no parent.
        for (int i = nodes.Count - 1; i > 0; i--)
            nodes[i].parent!.coveredWithin = Geometry.Union(nodes[i].parent!.coveredWithin, nodes[i].coveredWithin);
        Stage.PosesChanged();
    }

    static Matrix3x2 LocalMatrix(Area area)
    {
        var item = area.Object;
        var moved = item.LocalPosition;
        var at = area.offset + area.shift + new Vector2(moved.X, moved.Y);
        var (turn, scale) = (item.LocalRotation, item.LocalScale);
        // Without turn or scale the pivot makes no difference.
        if (turn.Z == 0 && scale.X == 1 && scale.Y == 1)
            return Matrix3x2.CreateTranslation(at);
        // Children of a layout group always turn and scale around their middle.
        var pivot = (area.parent?.group != null && !area.IgnoreLayout ? new Vector2(0.5f) : area.Pivot) * area.extent;
        // Moves the pivot to the origin, scales, turns and moves back. At offset 0, a 200 by 100
        // area scaled by 2 around its middle spans -100, -50 to 300, 150. Only the turn around z
        // counts: with Z and W both 0.707, Atan2 gives 45 degrees, doubled 90.
        return Matrix3x2.CreateTranslation(-pivot)
            * Matrix3x2.CreateScale(scale.X, scale.Y)
            * Matrix3x2.CreateRotation(2 * MathF.Atan2(turn.Z, turn.W))
            * Matrix3x2.CreateTranslation(at + pivot);
    }

    static SKRect Cover(Area area)
    {
        SKRect covered = default;
        foreach (var graphic in area.graphics)
        {
            // Overhang reaches out at left, top, right and bottom: 4, 4, 4, 8 around 100 by 40
            // gives -4, -4 to 104, 48.
            var over = graphic.Overhang;
            covered = Geometry.Union(covered, new SKRect(-over.X, -over.Y, area.extent.X + over.Z, area.extent.Y + over.W));
        }
        return covered.IsEmpty ? default : Geometry.Common(Geometry.Map(covered, area.matrix), area.clip);
    }

    static void Forget(Area area)
    {
        (area.index, area.seenIndex, area.seenStructure, area.canvas, area.parent) = (-1, -1, -1, null, null);
        // LayoutChanged ignores rectangles without an index, so changes made while outside go
        // unmarked; being old from the start covers them.
        area.widthIsOld = area.heightIsOld = true;
    }
}
