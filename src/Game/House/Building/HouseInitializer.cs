namespace Clipcaster.Game.House;

/// <summary>Shows the walls and stairs that the home has at its level.</summary>
public sealed class HouseInitializer : Component
{
    [Authored]
    List<HouseLevelObjects> LevelObjects = [];

    /// <summary>The room of somebody who lives with the player.</summary>
    [Authored]
    HouseLevelObjects CompanionRoom = null!;

    public void ShowHouseLevel(HouseLevel level, bool hasCompanion)
    {
        foreach (var entry in LevelObjects)
            entry.Show((level & ~entry.level) == 0);
        CompanionRoom.Show(hasCompanion);
    }
}

public sealed class HouseLevelObjects
{
    [Authored]
    public HouseLevel level;

    [Authored]
    public SceneObject whenEnabled = null!;

    [Authored]
    public SceneObject? whenDisabled;

    public void Show(bool enabled)
    {
        whenEnabled.SetActive(enabled);
        whenDisabled?.SetActive(!enabled);
    }
}
