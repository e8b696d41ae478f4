/*
 * Turns single values into table text and back. Cells.For picks a converter by the type, and
 * Cell<T>.Form keeps one for each type, shared by every column of that type. Columns asks
 * Cells.CanHold first, so a property of another type gets no column instead of failing here.
 * Reading does not report a bad cell; Column.FindProblem is the check that does.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;

namespace Clipcaster.Game.Data;

/// <summary>How values of one type stand in a table text. A cell that makes no sense reads as 0, false or an empty text.</summary>
abstract class Cell<T>
{
    /// <summary>
    /// Runs once per type, on first use. For a type that Cells.For refuses, the exception comes out
    /// of this initializer.
    /// </summary>
    public static readonly Cell<T> Form = (Cell<T>)Cells.For(typeof(T));

    public abstract T Read(ReadOnlySpan<char> cell);
    public abstract void Write(T value, StringBuilder text);
}

static class Cells
{
    /// <summary>Numbers are written for this culture wherever the game runs.</summary>
    public static readonly CultureInfo Culture = CultureInfo.GetCultureInfo("en-GB");

    /// <summary>
    /// Must accept the same types as For: one that is named only here would pass the filter in
    /// Columns and then throw when its column is made.
    /// </summary>
    public static bool CanHold(Type type) =>
        type.IsEnum || type == typeof(int) || type == typeof(long) || type == typeof(float) || type == typeof(bool) || type == typeof(string);

    public static object For(Type type) =>
        type == typeof(int) ? new IntCell()
        : type == typeof(long) ? new LongCell()
        : type == typeof(float) ? new FloatCell()
        : type == typeof(bool) ? new BoolCell()
        : type == typeof(string) ? new TextCell()
        : type.IsEnum ? Activator.CreateInstance(typeof(EnumCell<>).MakeGenericType(type))!
        : throw new NotSupportedException($"A table has no cells for {type.Name}");

    sealed class IntCell : Cell<int>
    {
        public override int Read(ReadOnlySpan<char> cell) => int.TryParse(cell, NumberStyles.Integer, Culture, out int value) ? value : 0;

        public override void Write(int value, StringBuilder text) => text.Append(Culture, $"{value}");
    }

    sealed class LongCell : Cell<long>
    {
        public override long Read(ReadOnlySpan<char> cell) => long.TryParse(cell, NumberStyles.Integer, Culture, out long value) ? value : 0;

        public override void Write(long value, StringBuilder text) => text.Append(Culture, $"{value}");
    }

    sealed class FloatCell : Cell<float>
    {
        /// <summary>
        /// A comma is a thousands separator and not a decimal one, so "1,234.5" reads as 1234.5.
        /// </summary>
        public override float Read(ReadOnlySpan<char> cell) =>
            float.TryParse(cell, NumberStyles.Float | NumberStyles.AllowThousands, Culture, out float value) ? value : 0;

        /// <summary>
        /// Seven significant digits: 0.12345678 is written as 0.1234568, so a value can come back
        /// slightly changed.
        /// </summary>
        public override void Write(float value, StringBuilder text) => text.Append(Culture, $"{value:G7}");
    }

    sealed class BoolCell : Cell<bool>
    {
        public override bool Read(ReadOnlySpan<char> cell) => cell.Trim().Equals("true", StringComparison.OrdinalIgnoreCase);

        public override void Write(bool value, StringBuilder text) => text.Append(value ? "True" : "False");
    }

    sealed class TextCell : Cell<string>
    {
        /// <summary>
        /// Brings back the line breaks that Write stores as a backslash and an n. Tabs and carriage
        /// returns are not restored.
        /// </summary>
        public override string Read(ReadOnlySpan<char> cell) =>
            cell.IsEmpty ? ""
            : cell.Contains('\\') ? cell.ToString().Replace("\\n", "\n")
            : cell.ToString();

        public override void Write(string value, StringBuilder text)
        {
            // Null leaves the cell empty, and an empty cell reads back as "", not null.
            if (value == null)
                return;
            if (value.AsSpan().IndexOfAny('\n', '\t', '\r') >= 0)
                // A tab would push the later cells of the row aside.
                value = value.Replace("\r", "").Replace("\n", "\\n").Replace('\t', ' ');
            text.Append(value);
        }
    }

    sealed class EnumCell<T> : Cell<T>
        where T : struct, Enum
    {
        readonly Dictionary<string, T> values = [];
        /// <summary>
        /// Looks names up by span, so that reading a cell makes no string.
        /// </summary>
        readonly Dictionary<string, T>.AlternateLookup<ReadOnlySpan<char>> byName;

        public EnumCell()
        {
            foreach (string name in Enum.GetNames<T>())
                values[name] = Enum.Parse<T>(name);
            byName = values.GetAlternateLookup<ReadOnlySpan<char>>();
        }

        public override T Read(ReadOnlySpan<char> cell)
        {
            if (cell.IsEmpty)
                return default;
            if (cell.Contains(','))
                return ReadFlags(cell);
            cell = cell.Trim();
            // Names go first and are case-sensitive. A number is taken even if no member has it,
            // which Write relies on for masks. BitCast throws unless the enum is as large as an
            // int.
            return byName.TryGetValue(cell, out var value) ? value
                : int.TryParse(cell, NumberStyles.Integer, Culture, out int number) ? Unsafe.BitCast<int, T>(number)
                : default;
        }

        // "Spring,Summer" is one mask.
        T ReadFlags(ReadOnlySpan<char> cell)
        {
            int mask = 0;
            // A part has no comma left, so Read does not come back here. Empty or unknown parts
            // add 0. For Weather, "Rain, Fog" gives 2 | 8 = 10.
            foreach (var part in cell.Split(','))
                mask |= Unsafe.BitCast<T, int>(Read(cell[part]));
            return Unsafe.BitCast<int, T>(mask);
        }

        /// <summary>
        /// A mask without a name of its own is written as its number: Rain with Fog becomes "10",
        /// which Read takes back through its number branch.
        /// </summary>
        public override void Write(T value, StringBuilder text) => text.Append(Enum.GetName(value) ?? value.ToString("D"));
    }
}
