namespace Clipcaster.Game.House;

/// <summary>What can be asked for at the mayor's desk.</summary>
public sealed class CityHallOptions : Component
{
    public void UpgradeHome() => GameStateManager.get.ChangeGameState(HouseStates.UpgradeHome);
}
