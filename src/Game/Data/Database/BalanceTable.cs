using System.Reflection;
using System.Runtime.CompilerServices;

namespace Clipcaster.Game.Data;

/// <summary>Numbers that the rules read, each row under the name of its property. A missing one counts as 0 and is logged.</summary>
public abstract class BalanceTable<TRecord, TNumber>(DAO db, Func<TRecord, TNumber> numberOf) : DAOTable<TRecord, string>(db, isReadOnly: true), IChecked
    where TRecord : DAOData<string>, new()
    where TNumber : struct
{
    public string? FindProblem()
    {
        var numbers = GetType().GetProperties(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly);
        var missing = numbers
            .Where(number => number.PropertyType == typeof(TNumber) && GetByID(number.Name) == null)
            .Select(number => $"'{number.Name}'")
            .ToList();
        return missing.Count == 0 ? null : $"{GetName()} has no row {string.Join(", ", missing)}.";
    }

    protected TNumber Value([CallerMemberName] string name = "")
    {
        if (GetByID(name) is { } row)
            return numberOf(row);
        Log.Error($"{GetName()} has no row '{name}'");
        return default;
    }
}
