using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface.Drawing;
using SkiaSharp;

namespace Clipcaster.Engine.Interface;

/// <summary>Shows the text of the field above it, with caret and selection, and scrolls to keep the caret in sight.</summary>
public sealed class TextFieldText : Graphic
{
    static readonly SKColor selection = Theme.Sun.WithAlpha(120);

    TextBlock? block;
    string shown = "\0";
    float scroll;

    [Authored]
    public float FontSize { get; set; } = 16;

    [Authored]
    public override bool HitTarget { get; set; }

    TextField? Field => Object.GetInParents<TextField>();

    /// <summary>The caret can reach a little beyond the text's rectangle.</summary>
    protected internal override Vector4 Overhang => new(4, 2, 4, 2);

    public int CharacterAt(Vector2 point) => Block().CharacterAt(point + new Vector2(scroll, -Top()), Area.Width, 0);

    internal void Refresh() => Redraw();

    protected internal override void Draw(Painter painter)
    {
        if (Field is not { } field)
            return;
        var text = Block();
        var (width, height) = (painter.Size.X, painter.Size.Y);
        float top = Top();
        float line = FontSize * 1.4f;
        if (field.Typed == "" && !field.IsEditing)
        {
            text.Draw(painter, 0, top, width, 0, painter.Ground.Quiet);
            return;
        }
        var caret = text.CaretAt(field.Caret, width, 0);
        scroll = Math.Clamp(scroll, MathF.Max(0, caret.X - width), MathF.Max(0, MathF.Min(caret.X, text.Size.X - width + 2)));
        painter.Canvas.Save();
        painter.Canvas.ClipRect(new SKRect(-3, -2, width + 3, height + 2));
        var (start, length) = field.Selection;
        if (length > 0 && field.IsEditing)
        {
            float from = text.CaretAt(start, width, 0).X - scroll,
                to = text.CaretAt(start + length, width, 0).X - scroll;
            painter.Box(new SKRect(from, top, to, top + line), selection, 4, 4);
        }
        if (field.Typed != "")
            text.Draw(painter, -scroll, top, width, 0, painter.Ground.Ink);
        if (field.ShowsCaret)
            painter.Box(SKRect.Create(caret.X - scroll, top + caret.Y + line / 2 - 11, 2, 22), Theme.Coral, 1, 1);
        painter.Canvas.Restore();
    }

    protected override void WhenDestroyed() => block?.Dispose();

    float Top() => (Area.extent.Y - FontSize * 1.4f) / 2;

    TextBlock Block()
    {
        block ??= new TextBlock(Host.Get<InterfaceStage>().Fonts);
        string text =
            Field is not { } field ? ""
            : field.Typed != "" || field.IsEditing ? field.Typed
            : field.Hint;
        if (text != shown)
        {
            shown = text;
            block.Set(text, false, FontWeight.SemiBold, FontSize, 1.4f);
        }
        block.Break(Area.extent.X, false, 0, false);
        return block;
    }
}
