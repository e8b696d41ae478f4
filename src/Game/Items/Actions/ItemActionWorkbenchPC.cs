namespace Clipcaster.Game.Items;

/// <summary>What the hints at the computer do.</summary>
public sealed class ItemActionWorkbenchPC : ItemActionWorkbench
{
    /// <remarks>Not built yet: the list of projects comes with the editor.</remarks>
    public void EditVideo() => GameStateManager.get.ChangeGameState("GameStateUIDroneMemorySelection");
}
