using Clipcaster.Engine.Graphs;
using Clipcaster.Game.House;

namespace Clipcaster.Game.Logic;

/// <summary>The points and the rank of the home, or those of a named rank.</summary>
public sealed class ExposeSetupHomeRankParams : OperatorNode
{
    [Authored]
    bool currentHomeRank = true;

    [Authored]
    Rank getRank;

    /// <summary>The home's points; for a named rank, the points at which the next rank begins.</summary>
    [Output]
    int points => currentHomeRank ? Home.GetSetupPoints() : Data.db.SetupScore.Fill().ElementAtOrDefault((int)getRank)?.goal_home_points ?? int.MaxValue;

    [Output]
    float rank => currentHomeRank ? Home.GetCurrentRank(points) : (int)getRank;

    /// <summary>From 0 to 1.</summary>
    [Output]
    float NormalizedRank => rank / Home.GetMaxRank();

    static HomeSetupManager Home => Data.homeSetupManager;
}
