namespace Clipcaster.Game.Missions;

public sealed class MissionBalanceDAO(DAO db) : BalanceTable<MissionBalance, float>(db, row => row.value)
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
}
