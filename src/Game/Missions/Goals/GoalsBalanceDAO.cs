namespace Clipcaster.Game.Missions;

public sealed class GoalsBalanceDAO(DAO db) : BalanceTable<GoalsBalance, float>(db, row => row.value)
{
    public float Min_trend_rank_level => Value();
    public float Max_trend_rank_level => Value();
    public float Min_setup_worth => Value();
    public float Max_setup_worth => Value();
    public float Min_subs => Value();
    public float Max_subs => Value();
    public float Min_network_worth => Value();
    public float Max_network_worth => Value();

    /// <summary>Where the bar of a goal begins.</summary>
    public int GetMinVal(GoalMilestone goalMilestone) =>
        goalMilestone switch
        {
            GoalMilestone.Subs => (int)Min_subs,
            GoalMilestone.RankTrend => (int)Min_trend_rank_level,
            GoalMilestone.Network => (int)Min_network_worth,
            GoalMilestone.SetupWorth => (int)Min_setup_worth,
            _ => 0,
        };

    public int GetMaxVal(GoalMilestone goalMilestone) =>
        goalMilestone switch
        {
            GoalMilestone.Subs => (int)Max_subs,
            GoalMilestone.RankTrend => (int)Max_trend_rank_level,
            GoalMilestone.Network => (int)Max_network_worth,
            GoalMilestone.SetupWorth => (int)Max_setup_worth,
            _ => 0,
        };
}
