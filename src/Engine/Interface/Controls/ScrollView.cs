using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;
using SkiaSharp;

namespace Clipcaster.Engine.Interface;

/// <summary>
/// Shows a part of something larger. It follows the wheel and the dragging pointer, glides on when let go, and gives way
/// a little at its ends. Rows out of sight cost no drawing. Where it has no size of its own, it is as high as its content if
/// there is room; its area's maximum ends that.
/// </summary>
public sealed class ScrollView : AreaPart, IDrag, IScroll, IAnimated, IMeasured
{
    const float WheelStep = 90;

    /// <summary>Height of the veils over what lies half in sight.</summary>
    const float SoftEdge = 24;

    Vector2 offset;
    Vector2 speed;
    Vector2 goal;
    bool dragging;
    bool gliding;
    double movedAt;

    /// <summary>What is scrolled; the first rectangle below if not said.</summary>
    [Authored]
    public Area? Content { get; set; }

    [Authored]
    public bool Horizontal { get; set; }

    [Authored]
    public bool Vertical { get; set; } = true;

    [Authored]
    public Scrollbar? VerticalBar { get; set; }

    /// <summary>Softens the edge at which the content goes on above.</summary>
    [Authored]
    public Picture? VeilAbove { get; set; }

    /// <summary>Softens the edge at which the content goes on below.</summary>
    [Authored]
    public Picture? VeilBelow { get; set; }

    /// <summary>How far the content is moved left and up, in canvas units.</summary>
    public Vector2 Offset
    {
        get => offset;
        set
        {
            gliding = false;
            Apply(Vector2.Clamp(value, default, Range));
        }
    }

    /// <summary>The largest offset there is.</summary>
    public Vector2 Range => Inner is { } inner ? Vector2.Max(default, inner.Extent - Viewport.Extent) * Axes : default;

    /// <summary>The rectangle that things are seen through.</summary>
    public Area Viewport => Inner?.parent ?? Area;

    Area? Inner => Content.OrNull() ?? (Area.children.Count > 0 ? Area.children[0] : null);

    Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    /// <summary>Glides until an offset is reached.</summary>
    public void GlideTo(Vector2 wanted)
    {
        goal = Vector2.Clamp(wanted, default, Range);
        (gliding, speed) = (true, default);
        Host.Get<InterfaceStage>().Animate(this);
    }

    /// <summary>Scrolls no further than needed for a rectangle inside to be seen whole, with some room around.</summary>
    public void Reveal(Area item, float margin = SoftEdge, bool glide = true)
    {
        if (Inner is not { } inner)
            return;
        var rect = inner.RectOf(item);
        var from = gliding ? goal : offset;
        var view = Viewport.Extent;
        var wanted = new Vector2(Along(from.X, rect.Left, rect.Right, view.X), Along(from.Y, rect.Top, rect.Bottom, view.Y));
        if (wanted == from)
            return;
        if (glide)
            GlideTo(wanted);
        else
            Offset = wanted;

        float Along(float now, float low, float high, float room) =>
            low - margin < now ? low - margin
            : high + margin > now + room ? high + margin - room
            : now;
    }

    public void DragStarted(PointerEvent pointer) => (dragging, gliding, speed, movedAt) = (true, false, default, Host.Clock.RealTime);

    public void Dragged(PointerEvent pointer)
    {
        var moved = pointer.Delta / (Area.Canvas?.Scale ?? 1) * Axes;
        // Beyond its ends the content follows at half speed.
        var range = Range;
        for (int axis = 0; axis < 2; axis++)
            if (offset[axis] - moved[axis] < 0 || offset[axis] - moved[axis] > range[axis])
                moved[axis] /= 2;
        // Since the last move: not every short frame hears of one, and a list that was held still stays where it is let go.
        float since = (float)(Host.Clock.RealTime - movedAt);
        float seconds = MathF.Max(MathF.Max(Host.Clock.RealDelta, 0.001f), since);
        movedAt = Host.Clock.RealTime;
        // In a long frame the last move and the letting go may come together. That is no holding still.
        speed = Vector2.Lerp(speed, -moved / seconds, Math.Clamp(since * 10, 0.5f, 1));
        Apply(offset - moved);
    }

    public void DragEnded(PointerEvent pointer)
    {
        dragging = false;
        Host.Get<InterfaceStage>().Animate(this);
    }

    public void Scrolled(PointerEvent pointer)
    {
        var way = Vertical ? new Vector2(0, 1) : new Vector2(1, 0);
        GlideTo((gliding ? goal : offset) - way * pointer.Scroll * WheelStep);
    }

    protected override void WhenStarted()
    {
        VerticalBar.OrNull()?.Attach(this);
        Apply(offset);
    }

    protected override void EachFrameLate()
    {
        // Content that shrank must not stay out of sight.
        if (!dragging && !gliding && speed == default && Vector2.Clamp(offset, default, Range) is var inside && inside != offset)
            Apply(inside);
        VerticalBar.OrNull()?.Show(offset.Y, Viewport.Extent.Y, Range.Y);
        Show(VeilAbove, offset.Y);
        Show(VeilBelow, Range.Y - offset.Y);

        static void Show(Picture? veil, float hidden)
        {
            if (veil.Exists())
                veil.Colour = SKColors.White.WithAlpha((byte)(255 * Math.Clamp(hidden / SoftEdge, 0, 1)));
        }
    }

    bool IMeasured.CanShrink => true;

    float IMeasured.MeasureWidth() => 0;

    float IMeasured.MeasureHeight(float width)
    {
        if (!Vertical || Inner is not { } inner)
            return 0;
        float height = inner.wanted.Y;
        for (var view = inner.parent; view != null && view != Area; view = view.parent)
            height -= view.Size.Y;
        return height;
    }

    bool IAnimated.Animate(float seconds)
    {
        if (dragging)
            return false;
        if (gliding)
        {
            var left = goal - offset;
            gliding = left.LengthSquared() > 0.25f;
            Apply(gliding ? offset + left * (1 - MathF.Exp(-seconds * 18)) : goal);
            return gliding;
        }
        var range = Range;
        var next = offset + speed * seconds;
        speed *= MathF.Exp(-seconds * 4.5f);
        for (int axis = 0; axis < 2; axis++)
        {
            float inside = Math.Clamp(next[axis], 0, range[axis]);
            if (next[axis] == inside)
                continue;
            speed[axis] *= MathF.Exp(-seconds * 20);
            next[axis] = MathF.Abs(next[axis] - inside) < 0.5f ? inside : inside + (next[axis] - inside) * MathF.Exp(-seconds * 14);
        }
        Apply(next);
        if (speed.LengthSquared() > 25 || Vector2.Clamp(offset, default, range) != offset)
            return true;
        speed = default;
        return false;
    }

    void Apply(Vector2 value)
    {
        if (Inner is not { } inner)
            return;
        offset = value;
        // The object's own position shifts the picture alone, so scrolling lays out nothing.
        inner.Object.LocalPosition = new Vector3(-offset, 0);
    }
}
