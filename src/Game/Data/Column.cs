/*
 * Finds the properties of a record class that a table can store, and moves their values between
 * records and text. Columns<TRecord>.All is built by reflection once per record class; after that
 * each column works through typed delegates and the shared Cell form. The order of All is also the
 * order of names in Line. FindProblem judges raw text that Read would silently turn into a
 * default.
 */
using System.Reflection;
using System.Text;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Game.Data;

/// <summary>One column of the records of a table.</summary>
abstract class Column<TRecord>(string name)
{
    public string Name { get; } = name;

    public abstract void Read(TRecord record, ReadOnlySpan<char> cell);
    public abstract void Write(TRecord record, StringBuilder text);
    public abstract void Copy(TRecord from, TRecord to);
    public abstract string? FindProblem(string cell);
}

sealed class Column<TRecord, TValue>(PropertyInfo property) : Column<TRecord>(property.Name)
{
    /// <summary>
    /// These delegates take the record as their first argument, so a cell costs no reflection call.
    /// </summary>
    readonly Func<TRecord, TValue> get = property.GetMethod!.CreateDelegate<Func<TRecord, TValue>>();
    readonly Action<TRecord, TValue> set = property.SetMethod!.CreateDelegate<Action<TRecord, TValue>>();
    readonly Cell<TValue> cells = Cell<TValue>.Form;

    public override void Read(TRecord record, ReadOnlySpan<char> cell) => set(record, cells.Read(cell));

    public override void Write(TRecord record, StringBuilder text) => cells.Write(get(record), text);

    public override void Copy(TRecord from, TRecord to) => set(to, get(from));

    public override string? FindProblem(string cell)
    {
        string text = cell.Trim();
        // Any text is a valid string, an empty cell means the default, and an enum may be given as
        // a plain number.
        if (typeof(TValue) == typeof(string) || text == "" || (typeof(TValue).IsEnum && int.TryParse(text, out _)))
            return null;
        if (typeof(TValue) == typeof(bool))
            return bool.TryParse(text, out _) ? null : $"'{text}' is neither True nor False.";
        // Separators are dropped before the test, so "1,500" is checked as 1500.
        if (!typeof(TValue).IsEnum)
            return ValueText.TryParse(text.Replace(",", ""), typeof(TValue), out _, out string problem) ? null : problem;
        string[] names = Enum.GetNames(typeof(TValue));
        // Names must match in case, as they must when read. For Weather, "Rain, Fgo" reports only
        // 'Fgo', the first unknown part.
        string? unknown = text.Split(',', StringSplitOptions.TrimEntries).FirstOrDefault(name => !names.Contains(name));
        return unknown == null ? null : $"{typeof(TValue).Name} has no value '{unknown}'.{ContentError.Suggest(unknown, names)}";
    }
}

/// <summary>The columns of one record class, the key first.</summary>
static class Columns<TRecord>
    where TRecord : class
{
    /// <summary>
    /// False sorts before true, so inherited properties precede the record's own. Within each group
    /// the metadata token decides, which normally follows the order of declaration; moving a
    /// property therefore moves its column.
    /// </summary>
    public static readonly Column<TRecord>[] All =
    [
        .. typeof(TRecord)
            .GetProperties()
            .Where(property => property is { GetMethod.IsPublic: true, SetMethod.IsPublic: true } && Cells.CanHold(property.PropertyType))
            .Where(property => !property.IsDefined(typeof(NotAColumnAttribute)))
            .OrderBy(property => property.DeclaringType == typeof(TRecord))
            .ThenBy(property => property.MetadataToken)
            .Select(property => (Column<TRecord>)
                Activator.CreateInstance(typeof(Column<,>).MakeGenericType(typeof(TRecord), property.PropertyType), property)!),
    ];

    /// <summary>The line of column names in a table text.</summary>
    public static readonly string Line = string.Concat(All.Select(column => column.Name + "\t"));
}

public static class RecordCopy
{
    /// <summary>A new record with the same columns, the key included.</summary>
    public static T Copy<T>(this T record)
        where T : class, new()
    {
        var copy = new T();
        // Columns hold only plain values and strings, so the two records share nothing that can
        // change. A property that is no column keeps what the constructor gave it.
        foreach (var column in Columns<T>.All)
            column.Copy(record, copy);
        return copy;
    }
}
