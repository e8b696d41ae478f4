namespace Clipcaster.Game.House;

/// <summary>What can be asked for at the mayor's desk.</summary>
public sealed class CityHallOptions : Component
{
    // Not built yet: the screen of larger homes, and with it the desk that carries this.
    public void UpgradeHome() => GameStateManager.get.ChangeGameState("GameStateUIUpgradeHome");
}
