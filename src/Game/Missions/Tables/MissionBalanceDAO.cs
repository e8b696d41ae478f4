using System.Runtime.CompilerServices;
using Clipcaster.Engine.Platform;
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Missions.Tables;

/// <summary>The rows that rules read, each under its own name. A missing one counts as 0 and is logged.</summary>
public sealed class MissionBalanceDAO(DAO db) : DAOTable<MissionBalance, string>(db, isReadOnly: true)
{
    public float MinNewOrdersForNotification => Value();
    public float TerminalGapsMin => Value();
    public float TerminalGapsMax => Value();
    public float AppOrdersMin => Value();
    public float AppOrdersMax => Value();
    public float NDAPercentage => Value();
    public float TimeMinOrder => Value();
    public float TimeMaxOrder => Value();
    public float NDATimeFactor => Value();
    public float RewardScoreValueBase => Value();
    public float RewardTrendFactor => Value();
    public float RewardRarityFactor => Value();
    public float RewardCurrencyFactor => Value();
    public float RewardBrandFactor => Value();

    float Value([CallerMemberName] string name = "")
    {
        if (GetByID(name) is { } row)
            return row.value;
        Log.Error($"MissionBalance has no row '{name}'");
        return 0;
    }
}
