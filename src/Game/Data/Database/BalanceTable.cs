using System.Reflection;
using System.Runtime.CompilerServices;

namespace Clipcaster.Game.Data;

/// <summary>Numbers that the rules read, each row under the name of its property. A missing one counts as 0 and is logged.</summary>
public abstract class BalanceTable<TRecord, TNumber>(DAO db, Func<TRecord, TNumber> numberOf) : DAOTable<TRecord, string>(db, isReadOnly: true), IBalanceTable
    where TRecord : DAOData<string>, new()
    where TNumber : struct
{
    public IReadOnlyList<string> Numbers =>
        [
            .. GetType()
                .GetProperties(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
                .Where(number => number.PropertyType == typeof(TNumber))
                .Select(number => number.Name),
        ];

    protected TNumber Value([CallerMemberName] string name = "")
    {
        if (GetByID(name) is { } row)
            return numberOf(row);
        Log.Error($"{GetName()} has no row '{name}'");
        return default;
    }
}

interface IBalanceTable
{
    /// <summary>The rows that the rules read.</summary>
    IReadOnlyList<string> Numbers { get; }
}
