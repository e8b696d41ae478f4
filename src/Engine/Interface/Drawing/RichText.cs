/*
 * Splits tagged text into spans of one look each. Read walks the text once, gathers plain
 * characters, and lets Apply change the present look at each tag; Flush turns what was gathered
 * into a span. A stack keeps the look from before each open tag, so that its closing tag can bring
 * it back.
 */
using System.Text;
using Material.Icons;
using SkiaSharp;

namespace Clipcaster.Engine.Interface.Drawing;

/// <summary>A stretch of text that looks the same throughout; an icon counts as one character.</summary>
readonly record struct TextSpan(string Text, FontWeight Weight, float Size, SKColor? Colour, MaterialIconKind? Icon);

/// <summary>
/// Reads tags in text: &lt;b&gt;, &lt;color=Coral&gt; or &lt;color=#FF8800&gt;, &lt;size=20&gt; or &lt;size=120%&gt;,
/// &lt;icon=Camera&gt; and &lt;br&gt;. What is no tag stays as written.
/// </summary>
static class RichText
{
    /// <summary>
    /// Clears and refills the caller's list. A tag left open holds to the end of the text.
    /// </summary>
    public static void Read(string text, FontWeight weight, float size, List<TextSpan> spans)
    {
        spans.Clear();
        if (!text.Contains('<'))
        {
            spans.Add(new(text, weight, size, null, null));
            return;
        }
        var open = new Stack<(string Name, TextSpan Before)>();
        var now = new TextSpan("", weight, size, null, null);
        var plain = new StringBuilder();
        for (int i = 0; i < text.Length; i++)
        {
            int close = text[i] == '<' ? text.IndexOf('>', i) : -1;
            // After a failed tag only the "<" is kept and reading goes on right behind it, so in
            // "x < y <b>z</b>" the bold tag is still found.
            if (close < 0 || !Apply(text[(i + 1)..close]))
                plain.Append(text[i]);
            else
                i = close;
        }
        Flush();

        bool Apply(string tag)
        {
            if (tag.StartsWith('/'))
            {
                // Only the innermost open tag can be closed; a closing tag out of order stays as
                // text.
                if (open.Count == 0 || open.Peek().Name != tag[1..])
                    return false;
                Flush();
                now = open.Pop().Before;
                return true;
            }
            int equals = tag.IndexOf('=');
            string name = equals < 0 ? tag : tag[..equals];
            string value = equals < 0 ? "" : tag[(equals + 1)..].Trim('"');
            TextSpan next;
            switch (name)
            {
                case "br":
                    plain.Append('\n');
                    return true;
                case "b":
                    // A second <b> inside the first, or one in text already bold, gives ExtraBold.
                    next = now with { Weight = now.Weight >= FontWeight.Bold ? FontWeight.ExtraBold : FontWeight.Bold };
                    break;
                case "color" when ReadColour(value) is { } colour:
                    next = now with { Colour = colour };
                    break;
                case "size" when float.TryParse(value.TrimEnd('%'), System.Globalization.CultureInfo.InvariantCulture, out float number):
                    // A percentage counts from the size given to Read, not from the present one:
                    // 150% of 20 is 30 however deep it is nested.
                    next = now with { Size = value.EndsWith('%') ? size * number / 100 : number };
                    break;
                case "icon" when Enum.TryParse<MaterialIconKind>(value, true, out var icon):
                    // The icon gets a span of its own and opens nothing, so it needs no closing
                    // tag.
                    Flush();
                    spans.Add(now with { Text = "\uFFFC", Icon = icon });
                    return true;
                default:
                    return false;
            }
            // The gathered text has to go out before the look changes, or it would take on the new
            // one.
            Flush();
            open.Push((name, now));
            now = next;
            return true;
        }

        void Flush()
        {
            if (plain.Length == 0)
                return;
            spans.Add(now with { Text = plain.ToString() });
            plain.Clear();
        }
    }

    /// <summary>
    /// Theme names come before colour codes; null makes the tag fail and stay as text.
    /// </summary>
    static SKColor? ReadColour(string text) => Theme.TryFind(text, out var named) || SKColor.TryParse(text, out named) ? named : null;
}
