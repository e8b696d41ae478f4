using System.Runtime.CompilerServices;
using Clipcaster.Engine.Platform;
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Missions.Tables;

/// <summary>The rows that rules read, each under its own name. A missing one counts as 0 and is logged.</summary>
public sealed class GoalsBalanceDAO(DAO db) : DAOTable<GoalsBalance, string>(db, isReadOnly: true)
{
    public float Min_trend_rank_level => Value();
    public float Max_trend_rank_level => Value();
    public float Min_setup_worth => Value();
    public float Max_setup_worth => Value();
    public float Min_subs => Value();
    public float Max_subs => Value();
    public float Min_network_worth => Value();
    public float Max_network_worth => Value();

    float Value([CallerMemberName] string name = "")
    {
        if (GetByID(name) is { } row)
            return row.value;
        Log.Error($"GoalsBalance has no row '{name}'");
        return 0;
    }
}
