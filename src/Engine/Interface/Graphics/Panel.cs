using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface.Drawing;
using SkiaSharp;

namespace Clipcaster.Engine.Interface;

public enum PanelStyle
{
    /// <summary>A sheet of paper that casts a shadow.</summary>
    Paper,

    /// <summary>A hollow in paper: troughs, figures, chips.</summary>
    Well,

    /// <summary>Plum glass over the 3D world.</summary>
    Glass,

    /// <summary>A plain fill in the panel's colour, with white on it.</summary>
    Colour,

    /// <summary>A plain fill in the panel's colour, with ink on it.</summary>
    Light,

    /// <summary>Dims what lies behind a popup.</summary>
    Dim,

    /// <summary>Dark on paper and light on glass, such as the cap of a key.</summary>
    Inverse,
}

/// <summary>A surface with round corners, of which the bottom right one is tighter, and the colours for what stands on it.</summary>
public sealed class Panel() : RoundedGraphic(radius: 24)
{
    PanelStyle style;
    bool? shadow;
    SKColor? rim;
    float rimWidth = 1.5f;

    // What a control on the same object wears at the moment.
    SKColor? worn;
    SKColor wornRim;
    bool wornShadow;
    SKColor tint;

    [Authored]
    public PanelStyle Style
    {
        get => style;
        set
        {
            SetCovering(ref style, value);
            SetGround();
        }
    }

    /// <summary>Whether it casts a shadow; if not said, paper and glass do.</summary>
    [Authored]
    public bool? Shadow
    {
        get => shadow;
        set => SetCovering(ref shadow, value);
    }

    [Authored]
    public SKColor? Rim
    {
        get => rim;
        set => Set(ref rim, value);
    }

    [Authored]
    public float RimWidth
    {
        get => rimWidth;
        set => Set(ref rimWidth, value);
    }

    protected internal override Vector4 Overhang => shadow ?? style is PanelStyle.Paper or PanelStyle.Glass || worn != null ? new(24, 16, 24, 34) : default;

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        SetGround();
    }

    protected internal override void Draw(Painter painter)
    {
        var rect = new SKRect(0, 0, painter.Size.X, painter.Size.Y);
        var (round, tight) = CornersOf(rect);
        if (worn != null ? wornShadow : shadow ?? style is PanelStyle.Paper or PanelStyle.Glass)
            painter.Shadow(rect, round);
        painter.Box(rect, worn ?? Colour ?? Usual(style, painter.Ground), round, tight);
        if (tint.Alpha > 0)
            painter.Box(rect, tint, round, tight);
        var edge =
            rim
            ?? (
                worn != null ? wornRim
                : style == PanelStyle.Glass ? Theme.GlassRim
                : default
            );
        painter.Rim(rect, edge, round, rimWidth, tight);
    }

    /// <summary>A control's fill of the moment.</summary>
    internal void Wear(SKColor fill, SKColor rim, bool shadow)
    {
        if (worn == fill && wornRim == rim && wornShadow == shadow)
            return;
        if (worn == null)
            Area.CoverChanged();
        (worn, wornRim, wornShadow) = (fill, rim, shadow);
        Redraw();
    }

    /// <summary>Lies over the panel's own colour.</summary>
    internal void Tint(SKColor colour)
    {
        if (tint == colour)
            return;
        tint = colour;
        Redraw();
    }

    void SetGround()
    {
        if (Get<Selectable>() is { Look: not (ControlLook.None or ControlLook.Tinted) })
            return;
        Area.invertsGround = style == PanelStyle.Inverse;
        Area.SetGround(
            style switch
            {
                PanelStyle.Paper or PanelStyle.Well or PanelStyle.Light => Theme.OnPaper,
                PanelStyle.Glass or PanelStyle.Dim => Theme.OnGlass,
                PanelStyle.Inverse => null,
                _ => Theme.OnColour,
            }
        );
    }

    static SKColor Usual(PanelStyle style, in Ground ground) =>
        style switch
        {
            PanelStyle.Well => Theme.Paper2,
            PanelStyle.Glass => Theme.Glass,
            PanelStyle.Colour => Theme.Coral,
            PanelStyle.Dim => Theme.Dim,
            PanelStyle.Inverse => ground.IsLight ? Theme.Cream : Theme.Ink,
            _ => Theme.Paper,
        };
}
