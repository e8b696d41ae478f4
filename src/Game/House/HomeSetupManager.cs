using Clipcaster.Game.Data.Tables;

namespace Clipcaster.Game.House;

/// <summary>Scores the home.</summary>
public sealed class HomeSetupManager
{
    public SaveGame? savegame;

    public void DailyHomePointsRecalculation() { }
}
