/*
 * Converts single values between their table text and their .NET types. Cells.For picks the
 * converter for a property's type, and a Column then calls Read and Write on it for its cells.
 * Enumerations share EnumCell, which works on int and is built once per enumeration in EnumNames.
 * Reading is lenient and falls back to a default, so FindProblem is the way to learn that a text
 * does not fit.
 */
using System.Collections.Frozen;
using System.Globalization;
using System.Text;

namespace Clipcaster.Game.Data;

/// <summary>How values of one type stand in a table text. A cell that makes no sense reads as 0, false or an empty text.</summary>
abstract class Cell<T>
{
    public abstract T Read(ReadOnlySpan<char> cell);
    public abstract void Write(T value, StringBuilder text);

    /// <summary>Why an author's text cannot stand in the cell, or null when it can.</summary>
    public abstract string? FindProblem(string text);
}

static class Cells
{
    /// <summary>Numbers and dates are written for this culture wherever the game runs.</summary>
    public static readonly CultureInfo Culture = British();

    /// <summary>
    /// Must admit only types that For handles: anything For does not list falls to its last branch,
    /// where MakeGenericType throws for a type that is no enumeration.
    /// </summary>
    public static bool CanHold(Type type) =>
        type.IsEnum || type == typeof(int) || type == typeof(long) || type == typeof(float) || type == typeof(bool) || type == typeof(string);

    /// <summary>Enumerations are handled as their numbers: code of its own for each would take long to make at the start.</summary>
    public static object For(Type type) =>
        type == typeof(int) ? new IntCell()
        : type == typeof(long) ? new LongCell()
        : type == typeof(float) ? new FloatCell()
        : type == typeof(bool) ? new BoolCell()
        : type == typeof(string) ? new TextCell()
        : typeof(EnumNames<>).MakeGenericType(type).GetField(nameof(EnumNames<>.Cell))!.GetValue(null)!;

    static CultureInfo British()
    {
        // The invariant culture is read-only, so the date pattern can only be set on a clone.
        var culture = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        // 5 March 2024 becomes 05/03/2024; the invariant pattern would put the month first.
        culture.DateTimeFormat.ShortDatePattern = "dd/MM/yyyy";
        // Locked again because this one object is shared, also as the current culture of threads
        // that use a DAO.
        return CultureInfo.ReadOnly(culture);
    }

    /// <summary>
    /// An empty text passes, as an empty cell stands for the default; "12a" yields "'12a' is no
    /// whole number."
    /// </summary>
    static string? Expect(bool fits, string text, string what) => fits || text == "" ? null : $"'{text}' is no {what}.";

    /// <summary>Most numbers are short and plain, and these read far faster this way.</summary>
    static bool TryReadDigits(ReadOnlySpan<char> cell, out int value)
    {
        value = 0;
        // Seven digits reach 9,999,999 at most, which cannot overflow an int and which a float
        // still holds exactly. Longer cells go to the full parser.
        if (cell.Length is 0 or > 7)
            return false;
        foreach (char letter in cell)
        {
            // Signs, spaces and decimal points also end here. The partial number left in value
            // does no harm, since callers use it only on true or let TryParse overwrite it.
            if (!char.IsAsciiDigit(letter))
                return false;
            // "42" gives 0 * 10 + 4 = 4, then 4 * 10 + 2 = 42.
            value = value * 10 + letter - '0';
        }
        return true;
    }

    sealed class IntCell : Cell<int>
    {
        /// <summary>
        /// Both attempts fill the same variable. The full parser takes signs and surrounding
        /// spaces; a number too large for an int, such as 3000000000, reads as 0.
        /// </summary>
        public override int Read(ReadOnlySpan<char> cell) =>
            TryReadDigits(cell, out int value) || int.TryParse(cell, NumberStyles.Integer, Culture, out value) ? value : 0;

        public override void Write(int value, StringBuilder text) => text.Append(Culture, $"{value}");

        public override string? FindProblem(string text) => Expect(int.TryParse(text, NumberStyles.Integer, Culture, out _), text, "whole number");
    }

    sealed class LongCell : Cell<long>
    {
        public override long Read(ReadOnlySpan<char> cell) => long.TryParse(cell, NumberStyles.Integer, Culture, out long value) ? value : 0;

        public override void Write(long value, StringBuilder text) => text.Append(Culture, $"{value}");

        public override string? FindProblem(string text) => Expect(long.TryParse(text, NumberStyles.Integer, Culture, out _), text, "whole number");
    }

    sealed class FloatCell : Cell<float>
    {
        /// <summary>
        /// Thousands separators are accepted, so "1,250.5" reads as 1250.5.
        /// </summary>
        public override float Read(ReadOnlySpan<char> cell) =>
            TryReadDigits(cell, out int digits) ? digits
            : float.TryParse(cell, NumberStyles.Float | NumberStyles.AllowThousands, Culture, out float value) ? value
            : 0;

        /// <summary>Seven digits hide the noise of sums, but a rich player counts further.</summary>
        public override void Write(float value, StringBuilder text)
        {
            // 123456.78 is written as 123456.8. From ten million up, G7 would drop whole units, so
            // R writes enough digits to read back the same float.
            if (MathF.Abs(value) < 1e7f)
                text.Append(Culture, $"{value:G7}");
            else
                text.Append(Culture, $"{value:R}");
        }

        public override string? FindProblem(string text) =>
            Expect(float.TryParse(text, NumberStyles.Float | NumberStyles.AllowThousands, Culture, out _), text, "number");
    }

    sealed class BoolCell : Cell<bool>
    {
        /// <summary>
        /// The first test only settles the commonest spelling quickly. " TRUE " counts as true,
        /// while "1" and "yes" are false.
        /// </summary>
        public override bool Read(ReadOnlySpan<char> cell) => cell is not "False" && cell.Trim().Equals("true", StringComparison.OrdinalIgnoreCase);

        public override void Write(bool value, StringBuilder text) => text.Append(value ? "True" : "False");

        public override string? FindProblem(string text) => Expect(bool.TryParse(text, out _), text, "True or False");
    }

    sealed class TextCell : Cell<string>
    {
        /// <summary>
        /// Only the pair of backslash and n is turned into a line break; other backslashes stay.
        /// Looking for one first spares most cells a second string.
        /// </summary>
        public override string Read(ReadOnlySpan<char> cell) =>
            cell.IsEmpty ? ""
            : cell.Contains('\\') ? cell.ToString().Replace("\\n", "\n")
            : cell.ToString();

        public override void Write(string value, StringBuilder text)
        {
            // Null leaves the cell empty and therefore comes back as an empty text.
            if (value == null)
                return;
            // A real line break would end the row, because DAO.Load splits at it, so it is stored
            // as a backslash and an n, which Read turns back.
            if (value.AsSpan().IndexOfAny('\n', '\t', '\r') >= 0)
                // A tab would push the later cells of the row aside.
                value = value.Replace("\r", "").Replace("\n", "\\n").Replace('\t', ' ');
            text.Append(value);
        }

        public override string? FindProblem(string text) => null;
    }

    static class EnumNames<T>
        where T : struct, Enum
    {
        /// <summary>
        /// GetNames and GetValues list the members in the same order, which lets the constructor
        /// pair them by position. A member beyond the range of int makes the conversion throw.
        /// </summary>
        public static readonly EnumCell Cell = new(
            typeof(T).Name,
            Enum.GetNames<T>(),
            [.. Enum.GetValues<T>().Select(value => Convert.ToInt32(value, CultureInfo.InvariantCulture))]
        );
    }

    sealed class EnumCell : Cell<int>
    {
        readonly string type;

        // The name for 0, which most cells hold.
        readonly string first;
        readonly FrozenDictionary<int, string> byValue;
        readonly FrozenDictionary<string, int> values;
        /// <summary>
        /// A view of values that is searched with a span, so reading a cell needs no string.
        /// </summary>
        readonly FrozenDictionary<string, int>.AlternateLookup<ReadOnlySpan<char>> byName;

        public EnumCell(string type, string[] names, int[] numbers)
        {
            this.type = type;
            var pairs = names.Zip(numbers);
            values = pairs.ToFrozenDictionary(pair => pair.First, pair => pair.Second);
            // Where two names share a number, both can be read, but only the first listed is
            // written.
            byValue = pairs.DistinctBy(pair => pair.Second).ToFrozenDictionary(pair => pair.Second, pair => pair.First);
            // Without a member for 0 this is empty, and then matches only the empty cell, which
            // reads as 0 anyway.
            first = byValue.GetValueOrDefault(0, "");
            byName = values.GetAlternateLookup<ReadOnlySpan<char>>();
        }

        public override int Read(ReadOnlySpan<char> cell)
        {
            if (cell.IsEmpty || cell.SequenceEqual(first))
                return 0;
            // Trimming is tried only after the exact text fails. Names are case-sensitive.
            if (byName.TryGetValue(cell, out int value) || byName.TryGetValue(cell.Trim(), out value))
                return value;
            // A plain number is kept even if no member has it; an unknown name reads as 0.
            return cell.Contains(',') ? ReadFlags(cell)
                : int.TryParse(cell, NumberStyles.Integer, Culture, out value) ? value
                : 0;
        }

        public override void Write(int value, StringBuilder text)
        {
            // A mask without a name of its own goes out as a number: flags 1 and 2 together give
            // "3", which Read parses again.
            if (byValue.TryGetValue(value, out string? name))
                text.Append(name);
            else
                text.Append(Culture, $"{value}");
        }

        public override string? FindProblem(string text)
        {
            if (text == "" || int.TryParse(text, out _))
                return null;
            // Checks the names of a mask one by one and reports the first that is unknown.
            string? unknown = text.Split(',', StringSplitOptions.TrimEntries).FirstOrDefault(name => !values.ContainsKey(name));
            return unknown == null ? null : $"{type} has no value '{unknown}'.{ContentError.Suggest(unknown, values.Keys)}";
        }

        // "Spring,Summer" is one mask.
        int ReadFlags(ReadOnlySpan<char> cell)
        {
            // Each part goes back through Read, which trims it; a part holds no comma, so this
            // nests only once. With values 1 and 2, "Spring, Summer" gives 3, and an unknown part
            // adds nothing.
            int mask = 0;
            foreach (var part in cell.Split(','))
                mask |= Read(cell[part]);
            return mask;
        }
    }
}
