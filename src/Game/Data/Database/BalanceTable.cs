using System.Runtime.CompilerServices;

namespace Clipcaster.Game.Data;

/// <summary>Numbers that the rules read, each row under the name of its property. A missing one counts as 0 and is logged.</summary>
public abstract class BalanceTable<TRecord, TNumber>(DAO db, Func<TRecord, TNumber> numberOf) : DAOTable<TRecord, string>(db, isReadOnly: true)
    where TRecord : DAOData<string>, new()
    where TNumber : struct
{
    protected TNumber Value([CallerMemberName] string name = "")
    {
        if (GetByID(name) is { } row)
            return numberOf(row);
        Log.Error($"{GetName()} has no row '{name}'");
        return default;
    }
}
