/*
 * Maps the public properties of a record class to the columns of its table text. Columns finds
 * them by reflection once per record class, and Make joins each to the Cell for its type. From
 * then on, values move through delegates rather than reflection. The static fields of Columns
 * depend on their order: fresh is needed by All, and All by Line.
 */
using System.Reflection;
using System.Text;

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

sealed class Column<TRecord, TValue>(PropertyInfo property, Cell<TValue> cells, TRecord fresh) : Column<TRecord>(property.Name)
{
    /// <summary>
    /// For an enumeration TValue is int, and the accessors bind only if the enumeration is itself
    /// based on int.
    /// </summary>
    readonly Func<TRecord, TValue> get = property.GetMethod!.CreateDelegate<Func<TRecord, TValue>>();
    readonly Action<TRecord, TValue> set = property.SetMethod!.CreateDelegate<Action<TRecord, TValue>>();
    /// <summary>
    /// Builds its own delegate because a field initializer cannot use the field get.
    /// </summary>
    readonly TValue initial = property.GetMethod!.CreateDelegate<Func<TRecord, TValue>>()(fresh);

    /// <summary>
    /// Expects a new record: a cell equal to the initial value leaves whatever the record holds. If
    /// a property starts at 5, an empty cell reads as 0, differs, and is set.
    /// </summary>
    public override void Read(TRecord record, ReadOnlySpan<char> cell)
    {
        var value = cells.Read(cell);
        // Only what differs from a new record is written; most cells don't.
        if (!EqualityComparer<TValue>.Default.Equals(value, initial))
            set(record, value);
    }

    public override void Write(TRecord record, StringBuilder text) => cells.Write(get(record), text);

    /// <summary>
    /// Sets the value even when it is the initial one, so the target may be a used record.
    /// </summary>
    public override void Copy(TRecord from, TRecord to) => set(to, get(from));

    /// <summary>
    /// The first problem found wins: the form of the value, then the names it may refer to, then
    /// the sign.
    /// </summary>
    public override string? FindProblem(string cell) =>
        cells.FindProblem(cell.Trim())
        ?? property.GetCustomAttribute<NamesAttribute>()?.FindProblem(cell)
        ?? (cell.StartsWith('-') && property.IsDefined(typeof(NotNegativeAttribute)) ? $"There is no {Name} of {cell}." : null);
}

/// <summary>The columns of one record class, the key first.</summary>
static class Columns<TRecord>
    where TRecord : class, new()
{
    /// <summary>
    /// Shared by the columns as the source of their initial values, so it must stay unchanged.
    /// </summary>
    static readonly TRecord fresh = new();

    public static readonly Column<TRecord>[] All =
    [
        .. typeof(TRecord)
            .GetProperties()
            .Where(property => property is { GetMethod.IsPublic: true, SetMethod.IsPublic: true } && Cells.CanHold(property.PropertyType))
            .Where(property => !property.IsDefined(typeof(NotAColumnAttribute)))
            .OrderBy(property => property.DeclaringType == typeof(TRecord))
            .ThenBy(property => property.MetadataToken)
            .Select(Make),
    ];

    /// <summary>The line of column names in a table text.</summary>
    public static readonly string Line = string.Concat(All.Select(column => column.Name + "\t"));

    /// <summary>
    /// The column works on int for an enumeration, but Cells.For gets the real type, since it needs
    /// the names. Passing int there would lose them.
    /// </summary>
    static Column<TRecord> Make(PropertyInfo property)
    {
        var type = property.PropertyType.IsEnum ? typeof(int) : property.PropertyType;
        return (Column<TRecord>)
            Activator.CreateInstance(typeof(Column<,>).MakeGenericType(typeof(TRecord), type), property, Cells.For(property.PropertyType), fresh)!;
    }
}
