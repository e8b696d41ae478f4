using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface.Drawing;

namespace Clipcaster.Engine.Interface;

/// <summary>
/// Text in one of the game's styles. Tags in it change colour, weight and size or set an icon:
/// "Press &lt;b&gt;E&lt;/b&gt;", "&lt;color=Coral&gt;+3&lt;/color&gt;", "&lt;icon=Camera&gt;".
/// </summary>
public sealed class Label : Graphic, IMeasured, IChecked
{
    string text = "";
    TextStyle style;
    float fontSize;
    FontWeight? weight;
    bool? quiet;
    Anchor align = Anchor.Left;
    bool wrap;
    bool ellipsis = true;
    int mostLines;
    float mostWidth;
    float smallestSize;
    bool rich = true;
    int visible = int.MaxValue;

    TextBlock? block;
    bool isOld = true;
    float sizeNow;
    Vector2 fitted;

    [Authored]
    public string Text
    {
        get => text;
        set => Change(ref text, value ?? "");
    }

    [Authored]
    public TextStyle Style
    {
        get => style;
        set => Change(ref style, value);
    }

    /// <summary>Size of the letters; 0 for the style's own.</summary>
    [Authored]
    public float FontSize
    {
        get => fontSize;
        set => Change(ref fontSize, value);
    }

    [Authored]
    public FontWeight? Weight
    {
        get => weight;
        set => Change(ref weight, value);
    }

    /// <summary>Whether it takes the quieter colour of its ground; if not said, captions do.</summary>
    [Authored]
    public bool? Quiet
    {
        get => quiet;
        set => Set(ref quiet, value);
    }

    /// <summary>Where the text stands in its rectangle.</summary>
    [Authored]
    public Anchor Align
    {
        get => align;
        set => Set(ref align, value);
    }

    /// <summary>Breaks lines that are too long.</summary>
    [Authored]
    public bool Wrap
    {
        get => wrap;
        set => Change(ref wrap, value);
    }

    /// <summary>Asks for no more room than this, so that longer text wraps; 0 for as much as it takes.</summary>
    [Authored]
    public float MostWidth
    {
        get => mostWidth;
        set => SetSized(ref mostWidth, value);
    }

    /// <summary>Ends text that does not fit in three dots.</summary>
    [Authored]
    public bool Ellipsis
    {
        get => ellipsis;
        set => Change(ref ellipsis, value);
    }

    /// <summary>0 for as many lines as it takes.</summary>
    [Authored]
    public int MostLines
    {
        get => mostLines;
        set => Change(ref mostLines, value);
    }

    /// <summary>Lets long text shrink down to this size before it is cut; 0 for never.</summary>
    [Authored]
    public float SmallestSize
    {
        get => smallestSize;
        set => Change(ref smallestSize, value);
    }

    /// <summary>Whether tags count. What players typed has none: see <see cref="PlainText"/>.</summary>
    [Authored]
    public bool Rich
    {
        get => rich;
        set => Change(ref rich, value);
    }

    /// <summary>How many characters show, for text that appears letter by letter.</summary>
    public int VisibleCharacters
    {
        get => visible;
        set => Set(ref visible, value);
    }

    /// <summary>Characters without tags.</summary>
    public int CharacterCount => Block().Length;

    /// <summary>Whether some of it did not fit.</summary>
    public bool IsCut
    {
        get
        {
            _ = Area.Extent;
            Fit(Area.extent);
            return Block().IsCut;
        }
    }

    /// <summary>The size of its letters as they are drawn, after any shrinking.</summary>
    public float DrawnSize
    {
        get
        {
            _ = Area.Extent;
            Fit(Area.extent);
            return sizeNow;
        }
    }

    [Authored]
    public override bool HitTarget { get; set; }

    /// <summary>Room for tall letters, and for the stroke of heavy ones.</summary>
    protected internal override Vector4 Overhang => new(3, 6, 3, 6);

    bool IsCentred => (int)align % 3 == 1;

    bool IMeasured.CanShrink => wrap || ellipsis;

    string? IChecked.FindProblem()
    {
        if (fontSize is > 0 and < Theme.ReadableSize)
            return $"Letters of size {fontSize} are hard to read: take {Theme.ReadableSize} or more.";
        return smallestSize is > 0 and < Theme.ReadableSize ? $"Text may shrink to {Theme.ReadableSize}, no further: give it room, or let it wrap." : null;
    }

    float IMeasured.MeasureWidth()
    {
        var measured = Block();
        measured.Break(float.MaxValue, false, mostLines, false);
        // Rounded up to quarter units, so that rounding never cuts the last letter.
        float width = MathF.Ceiling(measured.Size.X * 4) / 4 + 0.25f;
        return mostWidth > 0 ? MathF.Min(width, mostWidth) : width;
    }

    float IMeasured.MeasureHeight(float width)
    {
        var measured = Block();
        measured.Break(width, wrap, mostLines, ellipsis, IsCentred);
        return measured.Size.Y;
    }

    protected internal override void Draw(Painter painter)
    {
        if (text.Length == 0 || visible <= 0)
            return;
        Fit(painter.Size);
        var shown = Block();
        var colour = painter.Ground.For(Colour, quiet ?? Theme.Of(style).Quiet);
        float top = (painter.Size.Y - shown.Size.Y) * ((int)align % 9 / 3 / 2f);
        shown.Draw(painter, 0, top, painter.Size.X, (int)align % 3 / 2f, colour, visible);
    }

    protected override void WhenDestroyed() => block?.Dispose();

    TextBlock Block()
    {
        block ??= new TextBlock(Host.Get<InterfaceStage>().Fonts);
        if (isOld)
            SetSize(fontSize > 0 ? fontSize : Theme.Of(style).Size);
        return block;
    }

    void SetSize(float size)
    {
        var usual = Theme.Of(style);
        block!.Set(text, rich, weight ?? usual.Weight, size, usual.LineHeight);
        (sizeNow, isOld, fitted) = (size, false, new Vector2(-1));
    }

    /// <summary>Breaks the text for this room, in smaller letters if that is allowed and needed.</summary>
    void Fit(Vector2 room)
    {
        var shown = Block();
        if (fitted != room)
        {
            float full = fontSize > 0 ? fontSize : Theme.Of(style).Size;
            if (smallestSize > 0 && sizeNow != full)
                SetSize(full);
            shown.Break(room.X, wrap, mostLines, false, IsCentred);
            while (smallestSize > 0 && sizeNow > smallestSize && (shown.Size.X > room.X + 0.1f || shown.Size.Y > room.Y + 0.1f))
            {
                SetSize(MathF.Max(smallestSize, sizeNow - 1));
                shown.Break(room.X, wrap, mostLines, false, IsCentred);
            }
            fitted = room;
        }
        shown.Break(room.X, wrap, mostLines, ellipsis, IsCentred);
    }

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        isOld = true;
        SetSized(ref field, value);
    }
}
