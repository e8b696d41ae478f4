namespace Clipcaster.Game.Items;

/// <summary>What the hints at the computer do.</summary>
public sealed class ItemActionWorkbenchPC : ItemActionWorkbench
{
    public void EditVideo() => GameStateManager.get.ChangeGameState(Videos.PublishingStates.Projects);
}
