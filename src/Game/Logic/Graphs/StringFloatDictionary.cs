/*
 * Holds the variables of a VisualLogic, which copies its defaults into a second instance so that
 * changes at run time leave them intact.
 */
using System.Globalization;

namespace Clipcaster.Game.Logic;

/// <summary>Numbers by name, written as "found=0, lives=3". A name alone begins at 0.</summary>
public sealed class StringFloatDictionary : Dictionary<string, float>
{
    public StringFloatDictionary() { }

    public StringFloatDictionary(StringFloatDictionary other)
        : base(other) { }

    public static StringFloatDictionary Parse(string text)
    {
        var numbers = new StringFloatDictionary();
        foreach (string entry in text.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] sides = entry.Split('=', 2, StringSplitOptions.TrimEntries);
            // Add throws on a repeated name and float.Parse on a malformed number; the invariant
            // culture reads 0.5 alike on every system.
            numbers.Add(sides[0], sides.Length == 1 ? 0 : float.Parse(sides[1], CultureInfo.InvariantCulture));
        }
        return numbers;
    }
}
