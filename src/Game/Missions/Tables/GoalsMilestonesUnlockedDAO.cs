using Clipcaster.Game.Data;

namespace Clipcaster.Game.Missions.Tables;

public sealed class GoalsMilestonesUnlockedDAO(DAO db) : DAOTable<GoalsMilestonesUnlocked, int>(db, isReadOnly: false)
{
    // Where the day began, for the summary in the evening.
    public float InitDaySetupW { get; private set; }
    public float InitDayNetworkW { get; private set; }
    public int InitDayRanking { get; private set; }
    public int InitDayFollowers { get; private set; }

    public void SetInitDayValues(float setupWorth, float networkWorth, int ranking, int followers) =>
        (InitDaySetupW, InitDayNetworkW, InitDayRanking, InitDayFollowers) = (setupWorth, networkWorth, ranking, followers);
}
