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
    public int GetCurrentRank(int homePoints) => DataManager.get.db.SetupScore.Last(row => row.goal_home_points <= homePoints)?.stars ?? 0;

    public int GetMaxRank() => DataManager.get.db.SetupScore.Fill().Max(row => row.stars);

    /// <summary>Counts a piece that came into the home.</summary>
    public void AddItemToHomeSpace(Inventory row) { }

    /// <summary>Counts a piece no more.</summary>
    public void SendHouseItemToStorage(Inventory row) { }

    public void DailyHomePointsRecalculation() { }
}
