using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Trends;

/// <summary>The app. Closing it leads back to where it was opened, but never into the making of a photo.</summary>
public sealed class GameStateUISociva : GameStateUIGeneric
{
    public static bool IsValidPreviousState(StateName state) =>
        !state.IsEmpty && state != SocivaStates.App && state != SocivaStates.Editor && state != SocivaStates.Photo;

    protected override void OnScreenShown(UIScreen screen)
    {
        StateName previous = GameStateManager.get.previousState?.Name;
        screen.SetPlayerStateOnClose(enablePlayerStateOnClose: true, IsValidPreviousState(previous) ? previous : FreeRoamStates.Idle);
    }
}
