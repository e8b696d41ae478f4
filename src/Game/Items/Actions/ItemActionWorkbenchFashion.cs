using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Items;

/// <summary>The dressing corner.</summary>
public sealed class ItemActionWorkbenchFashion : ItemActions
{
    public void RecordVideo() => GameStateManager.get.ChangeGameState(RecordingStates.CapturableConsole);

    public void Storage() => GameStateManager.get.ChangeGameState(ItemStates.InventoryFashion);

    public void OpenDresser() => GameStateManager.get.ChangeGameState(ItemStates.Dresser);

    protected override void LoadActionsImpl()
    {
        Offer("_ui_shortcuts_record_video", RecordVideo);
        Offer("_ui_shortcuts_change_clothes", OpenDresser, OwnOrder + 1);
        Offer("_ui_shortcuts_show_clothes", Storage, OwnOrder + 2);
    }
}
