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
}

sealed class Column<TRecord, TValue>(PropertyInfo property) : Column<TRecord>(property.Name)
{
    readonly Func<TRecord, TValue> get = property.GetMethod!.CreateDelegate<Func<TRecord, TValue>>();
    readonly Action<TRecord, TValue> set = property.SetMethod!.CreateDelegate<Action<TRecord, TValue>>();
    readonly Cell<TValue> cells = Cell<TValue>.Form;

    public override void Read(TRecord record, ReadOnlySpan<char> cell) => set(record, cells.Read(cell));

    public override void Write(TRecord record, StringBuilder text) => cells.Write(get(record), text);

    public override void Copy(TRecord from, TRecord to) => set(to, get(from));
}

/// <summary>The columns of one record class, the key first.</summary>
static class Columns<TRecord>
    where TRecord : class
{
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
        foreach (var column in Columns<T>.All)
            column.Copy(record, copy);
        return copy;
    }
}
