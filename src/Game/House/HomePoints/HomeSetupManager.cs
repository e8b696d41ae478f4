using Clipcaster.Game.Items;

namespace Clipcaster.Game.House;

/// <summary>Scores the home.</summary>
/// <remarks>Not built yet: it answers as in a new game.</remarks>
public sealed class HomeSetupManager
{
    public SaveGame? savegame;

    /// <summary>Counts a piece that came into the home.</summary>
    public void AddItemToHomeSpace(Inventory row) { }

    /// <summary>Counts a piece no more.</summary>
    public void SendHouseItemToStorage(Inventory row) { }

    public void DailyHomePointsRecalculation() { }
}
