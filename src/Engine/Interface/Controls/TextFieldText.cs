using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface.Drawing;
using SkiaSharp;

namespace Clipcaster.Engine.Interface;

/// <summary>Shows the text of the field above it, with caret and selection, and scrolls to keep the caret in sight.</summary>
public sealed class TextFieldText : Graphic
{
    TextBlock? block;
    string shown = "\0";
    float scroll;

    [Authored]
    public float FontSize { get; set; } = 16;

    [Authored]
    public override bool HitTarget { get; set; }

    TextField? Field => Object.GetInParents<TextField>();

    /// <summary>The caret stands a little outside of the letters.</summary>
    protected internal override Vector4 Overhang => new(4, 2, 4, 2);

    public int CharacterAt(Vector2 point) => Block().CharacterAt(point + new Vector2(scroll, -Top()), Area.Width, 0);

    /// <summary>The character above or below another.</summary>
    internal int CharacterBeside(int character, int lines)
    {
        var at = Block().CaretAt(character, Area.Width, 0);
        float height = FontSize * 1.4f;
        return Block().CharacterAt(at + new Vector2(0, (lines + 0.5f) * height), Area.Width, 0);
    }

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
        scroll = field.ManyLines ? 0 : Math.Clamp(scroll, MathF.Max(0, caret.X - width), MathF.Max(0, MathF.Min(caret.X, text.Size.X - width + 2)));
        painter.Canvas.Save();
        painter.Canvas.ClipRect(new SKRect(-3, -2, width + 3, height + 2));
        var (start, length) = field.Selection;
        if (length > 0 && field.IsEditing)
            DrawSelection(painter, text, field, start, start + length, top, line);
        if (field.Typed != "")
            text.Draw(painter, -scroll, top, width, 0, painter.Ground.Ink);
        if (field.ShowsCaret)
            painter.Box(SKRect.Create(caret.X - scroll, top + caret.Y + line / 2 - 11, 2, 22), Theme.Coral, 1, 1);
        painter.Canvas.Restore();
    }

    protected override void WhenDestroyed() => block?.Dispose();

    void DrawSelection(Painter painter, TextBlock text, TextField field, int start, int end, float top, float line)
    {
        var from = text.CaretAt(start, painter.Size.X, 0);
        var to = text.CaretAt(end, painter.Size.X, 0);
        for (float y = from.Y; y <= to.Y + 1; y += line)
        {
            float left = y == from.Y ? from.X : 0;
            float right = y >= to.Y - 1 ? to.X : painter.Size.X;
            painter.Box(new SKRect(left - scroll, top + y, right - scroll, top + y + line), field.SelectionColour, 4, 4);
        }
    }

    float Top() => Field is { ManyLines: true } ? 0 : (Area.extent.Y - FontSize * 1.4f) / 2;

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
        block.Break(Area.extent.X, Field is { ManyLines: true }, 0, false);
        return block;
    }
}
