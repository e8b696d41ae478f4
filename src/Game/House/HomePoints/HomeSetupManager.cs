using Clipcaster.Game.Items;

namespace Clipcaster.Game.House;

/// <summary>Scores the home.</summary>
/// <remarks>Not built yet: it answers as in a new game.</remarks>
public sealed class HomeSetupManager
{
    public SaveGame? savegame;

    public int GetSetupPoints() => DataManager.get.saveGame.current_home_points;

    public int GetUnclampedHomePoints(bool checksavegameValue) => checksavegameValue ? GetSetupPoints() : 0;

    /// <summary>The stars that so many points earn.</summary>
    public int GetCurrentRank(int homePoints) => RankOf(homePoints)?.stars ?? 0;

    public int GetMaxRank() => DataManager.get.db.SetupScore.Fill().Max(row => row.stars);

    /// <summary>Counts a piece that came into the home.</summary>
    public void AddItemToHomeSpace(Inventory row) { }

    /// <summary>Counts a piece no more.</summary>
    public void SendHouseItemToStorage(Inventory row) { }

    public void DailyHomePointsRecalculation() { }

    public int GetCurrentRankGoalPoints(int currentPoints) => RankOf(currentPoints)?.goal_home_points ?? 0;

    /// <summary>0 at the highest rank.</summary>
    public int GetNextRankPoints(int currentPoints) =>
        DataManager.get.db.SetupScore.First(rank => rank.goal_home_points > currentPoints)?.goal_home_points ?? 0;

    static SetupScore? RankOf(int points) => DataManager.get.db.SetupScore.Last(rank => rank.goal_home_points <= points);
}
