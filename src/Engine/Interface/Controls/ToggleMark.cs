using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface.Drawing;
using Material.Icons;
using SkiaSharp;

namespace Clipcaster.Engine.Interface;

public enum ToggleShape
{
    Switch,
    CheckBox,
}

/// <summary>Shows the toggle on this object, or the nearest one above, as a switch or a check box.</summary>
public sealed class ToggleMark : Graphic, IAnimated
{
    static readonly SKColor off = new(0xFFD9C6BC);

    float shown = -1;

    [Authored]
    public ToggleShape Shape { get; set; }

    Toggle? Toggle => Object.GetInParents<Toggle>();

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        shown = -1;
        Host.Get<InterfaceStage>().Animate(this);
    }

    protected internal override void Draw(Painter painter)
    {
        var rect = new SKRect(0, 0, painter.Size.X, painter.Size.Y);
        var state = Toggle?.State ?? ControlState.Normal;
        float on = Math.Clamp(shown, 0, 1);
        if (Shape == ToggleShape.Switch)
        {
            float half = rect.Height / 2;
            painter.Box(rect, Shade(Selectable.Mix(off, Theme.Teal, on), state), half, half);
            painter.Circle(half + on * (rect.Width - rect.Height), half, half - 4, state == ControlState.Disabled ? Theme.Paper2 : SKColors.White);
            return;
        }
        float round = rect.Height / 3;
        painter.Box(rect, Shade(Selectable.Mix(Theme.Paper, Theme.Coral, on), state), round);
        painter.Rim(rect, Theme.Line.WithAlpha((byte)(255 * (1 - on))), round, 2);
        if (on > 0)
            painter.Glyph(MaterialIconKind.Check, rect.MidX, rect.MidY, rect.Height * 2 / 3 * on, SKColors.White);
    }

    bool IAnimated.Animate(float seconds)
    {
        float goal = Toggle is { IsOn: true } ? 1 : 0;
        float before = shown;
        shown =
            shown < 0 ? goal
            : goal > shown ? MathF.Min(goal, shown + seconds / Theme.FocusTime)
            : MathF.Max(goal, shown - seconds / Theme.FocusTime);
        if (shown != before)
            Redraw();
        return shown != goal;
    }

    /// <summary>The toggle changed its value or its state.</summary>
    internal void Refresh()
    {
        Redraw();
        Host.Get<InterfaceStage>().Animate(this);
    }

    static SKColor Shade(SKColor colour, ControlState state) =>
        state switch
        {
            ControlState.Hover => Selectable.Mix(colour, SKColors.White, 0.14f),
            ControlState.Pressed => Selectable.Mix(colour, Theme.Ink, 0.14f),
            ControlState.Disabled => Selectable.Mix(colour, Theme.Paper2, 0.6f),
            _ => colour,
        };
}
