namespace Clipcaster.Game.FreeRoam;

/// <summary>A button of the HUD that opens what a key of free roam opens. It shows while there is something to open.</summary>
public sealed class UIHUDButton : Component
{
    [Authored]
    StateName gameState;

    public void Refresh() => Object.SetActive(FreeRoamWays.IsOffered(gameState));

    /// <summary>Content binds this to the button.</summary>
    public void Open() => FreeRoamWays.Open(gameState);
}
