using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface.Drawing;
using SkiaSharp;

namespace Clipcaster.Engine.Interface;

/// <summary>Something that is drawn into its rectangle.</summary>
public abstract class Graphic : AreaPart
{
    SKColor? colour;

    /// <summary>Without one, text and icons take theirs from the ground they stand on.</summary>
    [Authored]
    public SKColor? Colour
    {
        get => colour;
        set => Set(ref colour, value);
    }

    /// <summary>Whether the pointer can hit it; what lies behind is then out of reach.</summary>
    [Authored]
    public virtual bool HitTarget { get; set; } = true;

    /// <summary>How far it draws beyond its rectangle at left, top, right and bottom.</summary>
    protected internal virtual Vector4 Overhang => default;

    protected internal abstract void Draw(Painter painter);

    /// <summary>Draws it anew in this frame.</summary>
    public void Redraw()
    {
        if (Area is { index: >= 0, canvas: { } canvas } area)
            canvas.Stage.Damage(canvas, area.covered);
    }

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Redraw();
    }

    /// <summary>Sets what also changes the <see cref="Overhang"/>.</summary>
    protected void SetCovering<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Area.CoverChanged();
    }

    protected void SetSized<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Redraw();
        Area.LayoutChanged();
    }
}

/// <summary>A part whose content asks for a size of its own, such as text.</summary>
interface IMeasured
{
    float MeasureWidth();

    float MeasureHeight(float width);

    /// <summary>Whether it can do with less than it asks for.</summary>
    bool CanShrink { get; }
}
