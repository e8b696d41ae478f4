using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface.Drawing;
using SkiaSharp;

namespace Clipcaster.Engine.Interface;

/// <summary>Shows a key or button, as wide as what is written on it and in the colours that its ground asks for.</summary>
public sealed class KeyCap : Graphic, IMeasured
{
    /// <summary>What is written on a control may change, and then this picture has to.</summary>
    (InputControl? Control, string? Label) shown;

    public InputControl? Control
    {
        get => shown.Control;
        set => SetSized(ref shown, (value, value?.Label));
    }

    public override bool HitTarget { get; set; }

    bool IMeasured.CanShrink => false;

    float IMeasured.MeasureWidth() => Control == null ? 0 : Host.Get<KeyCaps>().Of(Control).Size.X;

    float IMeasured.MeasureHeight(float width) => Control == null ? 0 : KeyCaps.Height;

    protected internal override void Draw(Painter painter)
    {
        if (Control == null)
            return;
        var sprite = Host.Get<KeyCaps>().Of(Control, painter.Ground.IsLight);
        float scale = MathF.Min(painter.Size.Y / sprite.Size.Y, painter.Size.X / sprite.Size.X);
        var size = sprite.Size * scale;
        sprite.Draw(painter, SKRect.Create((painter.Size.X - size.X) / 2, (painter.Size.Y - size.Y) / 2, size.X, size.Y), SKColors.White);
    }
}
