namespace Clipcaster.Game.Items;

/// <summary>What the hints at a workbench do. Content binds them; there is no menu.</summary>
public class ItemActionWorkbench : ItemActions
{
    [Authored]
    StateName DestinationCaptureState = new();

    [Authored]
    StateName DestinationStreamState = new();

    [Authored]
    StateName DestinationWork = new();

    [Authored]
    StateName DestinationStorage = new();

    public void StartVODCapture() => GameStateManager.get.ChangeGameState(DestinationCaptureState);

    public void StartStreaming() => GameStateManager.get.ChangeGameState(DestinationStreamState);

    public void ShowStorage() => GameStateManager.get.ChangeGameState(DestinationStorage);

    public void StartWork()
    {
        UIInventorySelectionData.Shared.ResetSelectedAndEvents();
        GameStateManager.get.ChangeGameState(DestinationWork);
    }
}
