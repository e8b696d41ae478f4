namespace Clipcaster.Game.Missions;

public enum GoalMilestone
{
    Subs = 0,
    RankTrend = 1,
    Network = 2,
    SetupWorth = 3,
}
