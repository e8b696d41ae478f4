/*
 * Takes text through four stages, each built from the one before: spans of one look, shaped
 * letters, lines as ranges of letters, and pieces ready to draw. Set makes the first two, Break
 * the lines, and Draw the pieces when the column, alignment or visible count has changed. Break
 * has to follow Set before anything is drawn or asked about the caret, because until then the
 * lines still point into the former letters. Character numbers count the text without tags, while
 * line ranges count letters; the two differ where several characters share one glyph.
 */
using System.Numerics;
using Material.Icons;
using SkiaSharp;

namespace Clipcaster.Engine.Interface.Drawing;

/// <summary>
/// Text broken into lines and turned into shapes once, then drawn as often as needed. Changing what is visible of it
/// rebuilds only the shapes.
/// </summary>
sealed class TextBlock : IDisposable
{
    /// <summary>How far below its middle a line's letters stand, as a share of their size.</summary>
    const float Baseline = 0.36f;

    /// <summary>
    /// Room for an icon as a share of the text size. Draw makes the icon 1.2 wide, which leaves
    /// 0.05 on either side.
    /// </summary>
    const float IconWidth = 1.3f;

    /// <summary>Room for so many letters is there from the start, so that a label that changes seldom has to grow.</summary>
    const int UsualLength = 32;

    /// <summary>
    /// Character is the place in the text without tags, and Span an index into spans. Line breaks
    /// and icons are letters too, with glyph 0, so that they can be counted and measured like the
    /// rest.
    /// </summary>
    readonly record struct Letter(ushort Glyph, float Advance, int Character, int Span, char Text);

    /// <summary>
    /// End is exclusive. The space or newline where a line broke lies between its End and the next
    /// Start; after a break inside a word the two are equal.
    /// </summary>
    readonly record struct Line(int Start, int End, float Width, float Height, float Size, bool Cut);

    /// <summary>
    /// The stretch of one span on one line. X and Y count from the text's top left, with Y on the
    /// baseline, so moving the text needs no rebuilding.
    /// </summary>
    readonly record struct Piece(BareLetters Letters, MaterialIconKind? Icon, float X, float Y, float Size, FontWeight Weight, SKColor? Colour);

    readonly List<TextSpan> spans = [];
    readonly List<Letter> letters = new(UsualLength);
    readonly List<Line> lines = new(4);
    readonly List<Piece> pieces = new(4);
    readonly Fonts fonts;
    /// <summary>
    /// A factor of the letter size, not a length: 1.2 makes a line of size 20 24 high.
    /// </summary>
    float lineHeight;
    (float Width, bool Wrap, int MostLines, bool Ellipsis, bool Even) broken = (-1, false, 0, false, false);
    (float Width, float Align, int Visible) built = (-1, 0, 0);

    public TextBlock(Fonts fonts) => this.fonts = fonts;

    /// <summary>Characters without their tags.</summary>
    public int Length { get; private set; }

    /// <summary>Width of the widest line, and height of all.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>Whether some of the text did not fit.</summary>
    public bool IsCut { get; private set; }

    public void Set(string text, bool rich, FontWeight weight, float size, float newLineHeight)
    {
        lineHeight = newLineHeight;
        if (rich)
            RichText.Read(text, weight, size, spans);
        else
        {
            spans.Clear();
            spans.Add(new(text, weight, size, null, null));
        }
        letters.Clear();
        int character = 0;
        for (int i = 0; i < spans.Count; i++)
            character = AddLetters(i, character);
        Length = character;
        // Makes the next Break and Draw work anew even if they get the same arguments as before.
        broken.Width = built.Width = -1;
    }

    /// <summary>Breaks the text into lines no wider than this, where it may, and leaves no single word for the last.</summary>
    /// <param name="even">Makes the lines about as long as each other.</param>
    public void Break(float width, bool wrap, int mostLines, bool ellipsis, bool even = false)
    {
        // Calling this again with the same arguments costs nothing, until Set clears the memory.
        if (broken == (width, wrap, mostLines, ellipsis, even))
            return;
        broken = (width, wrap, mostLines, ellipsis, even);
        built.Width = -1;
        FindLines(width, wrap, mostLines, ellipsis);
        if (!wrap || IsCut || lines.Count < 2)
            return;
        if (!even)
        {
            JoinLastWord(width);
            return;
        }
        int count = lines.Count;
        // Halves the range between the widest word, below which words would be torn, and the full
        // width, looking for the narrowest column with no more lines. From 60 and 200 it tries 130
        // first.
        var (low, high) = (WidestWord(), width);
        while (high - low > 4)
        {
            float middle = (low + high) / 2;
            FindLines(middle, wrap, mostLines, ellipsis);
            // The last line allowed is not wrapped, so without an ellipsis it can run over while
            // IsCut stays false; the width test catches that.
            if (lines.Count > count || IsCut || Size.X > middle + 0.01f)
                low = middle;
            else
                high = middle;
        }
        // The lines now held come from the last try, which may have failed; high is the width
        // known to do.
        FindLines(high, wrap, mostLines, ellipsis);
    }

    /// <summary>Moves one more word to a last line of a single word, if two or more stay on the line above.</summary>
    void JoinLastWord(float width)
    {
        var (before, last) = (lines[^2], lines[^1]);
        // Leaves the lines alone if they were parted by a newline or inside a word, or if the last
        // one already has a space.
        if (before.End >= letters.Count || letters[before.End].Text != ' ' || SpaceIn(last.Start, last.End) >= 0)
            return;
        int space = SpaceIn(before.Start, before.End);
        // A second space further left means that two words stay above. "one two three" over "four"
        // becomes "one two" over "three four", if that fits.
        if (space < 0 || SpaceIn(before.Start, space) < 0 || WidthOf(space + 1, last.End) > width)
            return;
        lines[^2] = before with { End = space, Width = WidthOf(before.Start, space) };
        lines[^1] = last with { Start = space + 1, Width = WidthOf(space + 1, last.End) };
    }

    /// <summary>
    /// Gives the index in letters, not within the range, or -1 if there is no space.
    /// </summary>
    int SpaceIn(int start, int end) => end > start ? letters.FindLastIndex(end - 1, end - start, static letter => letter.Text == ' ') : -1;

    void FindLines(float width, bool wrap, int mostLines, bool ellipsis)
    {
        lines.Clear();
        IsCut = false;
        // The small allowance keeps rounding from breaking a text in a column of its own measured
        // width.
        float limit = width + 0.01f;
        // Runs once even without letters, so that empty text has a line with a height for the
        // caret.
        for (int start = 0; start < letters.Count || lines.Count == 0; )
        {
            // The last line allowed takes all up to the next newline unwrapped, so that CutEnd can
            // fill it to the edge. A mostLines of 0 sets no limit.
            bool last = mostLines > 0 && lines.Count == mostLines - 1;
            int end = FindEnd(start, limit, wrap && !last, out int next);
            float wide = WidthOf(start, end);
            bool cut = ellipsis && (wide > limit || (last && next < letters.Count));
            if (cut)
                end = CutEnd(start, end, limit, out wide);
            // Takes in at least one letter where there is one, so that an empty line gets its
            // height from its own newline.
            var (height, size) = HeightOf(start, Math.Max(end, Math.Min(start + 1, letters.Count)));
            lines.Add(new(start, end, wide, height, size, cut));
            IsCut |= cut;
            // Ends with the letters, unless the last of them is the newline that ended this line:
            // "a\n" has end 1 and next 2, and goes on to get its empty second line.
            if (last || next >= letters.Count && !(next == letters.Count && next > 0 && letters[^1].Text == '\n' && end < letters.Count))
                break;
            start = next;
            if (start >= letters.Count)
            {
                // A break at the very end opens one more, empty line.
                lines.Add(new(start, start, 0, height, size, false));
                break;
            }
        }
        float widest = 0;
        float all = 0;
        foreach (var line in lines)
        {
            widest = MathF.Max(widest, line.Width);
            all += line.Height;
        }
        Size = new Vector2(widest, all);
    }

    /// <summary>Draws the text with its top left at the given place, in a column of this width.</summary>
    public void Draw(Painter painter, float x, float y, float width, float align, SKColor colour, int visible = int.MaxValue)
    {
        if (built != (width, align, visible))
            Build(width, align, visible);
        foreach (var piece in pieces)
        {
            float at = painter.SnapY(y + piece.Y);
            // Glyph wants a centre: at size 20 that is 13 into the room of 26, and 7.2 above the
            // baseline.
            if (piece.Icon is { } icon)
                painter.Glyph(icon, x + piece.X + piece.Size * IconWidth / 2, at - piece.Size * Baseline, piece.Size * 1.2f, piece.Colour ?? colour);
            else
                painter.Text(piece.Letters, x + piece.X, at, piece.Size, piece.Weight, piece.Colour ?? colour);
        }
    }

    /// <summary>Where the caret stands before this character, from the top left of the text.</summary>
    public Vector2 CaretAt(int character, float width, float align)
    {
        float y = 0;
        for (int i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            // A character belongs to the next line only from that line's first on. With "ab cd"
            // broken at the space, 2 stands at the end of the upper line and 3 at the start of the
            // lower.
            if (i < lines.Count - 1 && character >= CharacterOf(lines[i + 1].Start))
            {
                y += line.Height;
                continue;
            }
            float x = (width - line.Width) * align;
            // Inside a glyph of several characters the caret goes a share of the way: one
            // character into an "fi" 10 wide adds 5.
            for (int at = line.Start; at < letters.Count && letters[at].Character < character; at++)
                x += letters[at].Advance * MathF.Min(1, (float)(character - letters[at].Character) / CharactersIn(at));
            return new Vector2(x, y);
        }
        return default;
    }

    /// <summary>The character whose left edge lies nearest to a point.</summary>
    public int CharacterAt(Vector2 point, float width, float align)
    {
        float y = 0;
        for (int i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            y += line.Height;
            // A point below the text counts for the last line, one above it for the first.
            if (point.Y >= y && i < lines.Count - 1)
                continue;
            float x = (width - line.Width) * align;
            // Stops a letter short of the next line, so that a point beyond the end gives a caret
            // on this line, in front of the space or newline.
            int end = i + 1 < lines.Count ? Math.Max(line.Start, lines[i + 1].Start - 1) : letters.Count;
            for (int at = line.Start; at < end; at++)
            {
                int characters = CharactersIn(at);
                float step = letters[at].Advance / characters;
                for (int within = 0; within < characters; within++, x += step)
                    if (point.X < x + step / 2)
                        return letters[at].Character + within;
            }
            return CharacterOf(end);
        }
        return 0;
    }

    /// <summary>
    /// The place behind the last letter counts as Length, so callers may ask one past the end.
    /// </summary>
    int CharacterOf(int letter) => letter < letters.Count ? letters[letter].Character : Length;

    /// <summary>The typeface draws "fi", "ff" and "fl" as one letter each.</summary>
    int CharactersIn(int letter) => Math.Max(1, CharacterOf(letter + 1) - letters[letter].Character);

    /// <summary>
    /// Build calls this too, to free the old runs. Letters and lines stay, so a later Draw builds
    /// the pieces again.
    /// </summary>
    public void Dispose()
    {
        foreach (var piece in pieces)
            piece.Letters.Dispose();
        pieces.Clear();
        built.Width = -1;
    }

    /// <summary>
    /// Adds one span's letters and returns the character number at which the next span begins.
    /// </summary>
    int AddLetters(int index, int character)
    {
        var span = spans[index];
        if (span.Icon != null)
        {
            letters.Add(new(0, span.Size * IconWidth, character, index, '\uFFFC'));
            return character + 1;
        }
        int from = 0;
        while (from <= span.Text.Length)
        {
            int to = span.Text.IndexOf('\n', from);
            bool breaks = to >= 0;
            if (!breaks)
                to = span.Text.Length;
            // Each stretch between newlines is shaped by itself, and its positions start at 0: in
            // "ab\ncd" the "c" has from 3 and at 0, so its number is character + 3.
            if (to > from)
                foreach (var (glyph, advance, at) in fonts.Shape(span.Text.AsSpan(from..to), span.Weight, span.Size))
                    letters.Add(new(glyph, advance, character + from + at, index, span.Text[from + at]));
            if (!breaks)
                break;
            letters.Add(new(0, 0, character + to, index, '\n'));
            from = to + 1;
        }
        return character + span.Text.Length;
    }

    /// <summary>
    /// Returns where the line ends and, in next, where the following one starts. With advances of
    /// 10 and a limit of 35, "ab cd" ends at 2 and goes on at 3, while "abcde" is torn at 3 for
    /// both.
    /// </summary>
    int FindEnd(int start, float limit, bool wrap, out int next)
    {
        float x = 0;
        int space = -1;
        for (int i = start; i < letters.Count; i++)
        {
            if (letters[i].Text == '\n')
            {
                next = i + 1;
                return i;
            }
            if (letters[i].Text == ' ')
                space = i;
            x += letters[i].Advance;
            // A space may hang over the edge, as WidthOf leaves it out. The first letter stays
            // however wide it is, or the line would never move on.
            if (!wrap || x <= limit || letters[i].Text == ' ' || i == start)
                continue;
            next = space >= start ? space + 1 : i;
            return space >= start ? space : i;
        }
        next = letters.Count;
        return letters.Count;
    }

    /// <summary>
    /// Finds how many letters fit together with the dots; the width it gives includes them. If not
    /// even one fits, only the dots remain.
    /// </summary>
    int CutEnd(int start, int end, float limit, out float width)
    {
        float dots = DotsOf(start, out _).Advance;
        float wide = 0;
        int most = end;
        // From the start, since a name out of somebody else's save may be as long as a book.
        for (end = start; end < most; end++)
            if ((wide += letters[end].Advance) + dots > limit)
                break;
        // Turns "Anna, …" into "Anna…".
        while (end > start && letters[end - 1].Text is ' ' or ',')
            end--;
        width = WidthOf(start, end) + dots;
        return end;
    }

    /// <summary>
    /// A letter past the end takes the look of the first span, which lets empty text have dots too.
    /// </summary>
    ShapedLetter DotsOf(int letter, out TextSpan span)
    {
        span = spans[letter < letters.Count ? letters[letter].Span : 0];
        return fonts.Shape("…", span.Weight, span.Size)[0];
    }

    float WidestWord()
    {
        float widest = 0;
        float word = 0;
        foreach (var letter in letters)
        {
            word = letter.Text is ' ' or '\n' ? 0 : word + letter.Advance;
            widest = MathF.Max(widest, word);
        }
        return widest;
    }

    /// <summary>Spaces at the end of a line take no room.</summary>
    float WidthOf(int start, int end, bool trim = true)
    {
        while (trim && end > start && letters[end - 1].Text == ' ')
            end--;
        float width = 0;
        for (int i = start; i < end; i++)
            width += letters[i].Advance;
        return width;
    }

    (float Height, float Size) HeightOf(int start, int end)
    {
        // The largest letter sets the height; an empty range goes by the last span.
        float size = start < end ? 0 : spans[^1].Size;
        for (int i = start; i < end; i++)
            size = MathF.Max(size, spans[letters[i].Span].Size);
        return (size * lineHeight, size);
    }

    void Build(float width, float align, int visible)
    {
        Dispose();
        built = (width, align, visible);
        float y = 0;
        foreach (var line in lines)
        {
            // Uses the width of the whole line even if only part is visible, so letters keep their
            // places while more appear.
            float x = (width - line.Width) * align;
            // All sizes on a line share the baseline of the largest: size 20 in a height of 24
            // gives 12 + 7.2 = 19.2 from the line's top.
            float middle = y + line.Height / 2 + line.Size * Baseline;
            int at = line.Start;
            while (at < line.End && letters[at].Character < visible)
            {
                int from = at;
                int span = letters[from].Span;
                // A run ends where the span does, because a piece has a single weight, size and
                // colour.
                while (at < line.End && letters[at].Span == span && letters[at].Character < visible)
                    at++;
                AddPiece(from, at, ref x, middle);
            }
            // The dots wait until the line's last kept letter is visible.
            if (line.Cut && at == line.End)
            {
                // The dots look like the last letter kept, or like the first of the line if none
                // was.
                var dots = DotsOf(Math.Max(line.Start, line.End - 1), out var style);
                pieces.Add(new(fonts.Run([dots.Glyph], [0], style.Weight, style.Size), null, x, middle, style.Size, style.Weight, style.Colour));
            }
            y += line.Height;
        }
    }

    /// <summary>
    /// Moves x on past the stretch, so that the next piece begins where this one ends.
    /// </summary>
    void AddPiece(int from, int to, ref float x, float y)
    {
        var span = spans[letters[from].Span];
        float start = x;
        // Short runs avoid the heap; longer ones go there, since the stack is small.
        Span<ushort> glyphs = to - from <= 256 ? stackalloc ushort[to - from] : new ushort[to - from];
        Span<float> places = to - from <= 256 ? stackalloc float[to - from] : new float[to - from];
        for (int i = from; i < to; i++)
        {
            glyphs[i - from] = letters[i].Glyph;
            // Counts from the piece's own start, because Draw adds the piece's X.
            places[i - from] = x - start;
            x += letters[i].Advance;
        }
        if (span.Icon == null)
            pieces.Add(new(fonts.Run(glyphs, places, span.Weight, span.Size), null, start, y, span.Size, span.Weight, span.Colour));
        else
            pieces.Add(new(default, span.Icon, start, y, span.Size, span.Weight, span.Colour));
    }
}
