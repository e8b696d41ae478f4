using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>
/// Asks whoever closes the window in the middle of a day; whoever is falling asleep has the night saved first. Closing it once more
/// needs no answer.
/// </summary>
public static class ClosingQuestion
{
    /// <summary>Real seconds in which nobody has read the question yet: a second press then ends a double click, or was on its way.</summary>
    const double Reading = 1;

    /// <summary>Real seconds after which a second press ends the game behind a cover, too, so that nothing that hangs keeps it open.</summary>
    const double LongestWait = 20;

    sealed class Request
    {
        /// <summary>When the player closed the window, or was asked about it.</summary>
        public double Since;
    }

    /// <summary>Whether the last day is saved and the new one has hardly begun.</summary>
    public static bool LosesNothing =>
        SaveGamedataManager.get.GetSavegameMeta(GameManager.GameId) is { } saved
        && (TimeManager.get.Time.Value - saved.GameTime) * TimeManager.get.HoursPerDay < 1
        // The clock alone cannot tell, since it stands still for whoever furnishes.
        && !GameStateManager.get.IsDayUnderWay;

    /// <summary>Nobody plays in the main menu, nor while a saved game is still being opened.</summary>
    static bool IsFree => DataManager.get.OrNull()?.saveGame == null || !GameStateManager.get.Exists() || LosesNothing;

    /// <summary>Nobody can answer behind the loading screen. And whoever falls asleep is about to have their day saved.</summary>
    static bool MustWait =>
        QuorelController.IsLoading
        || UILoading.IsActive
        || GameStateManager.get.currentState switch
        {
            GameStateSleepProgress => !UIManager.get.popups.IsAsking,
            GameStateDayEnds night => !night.IsOver,
            var state => state?.Name == FreeRoamStates.Faint,
        };

    /// <summary>Whether the game may end at once; else it does so later, or asks the player as soon as they can answer.</summary>
    public static bool MayClose()
    {
        if (IsFree)
            return true;
        var host = GameHost.Current;
        var request = host.Get<Request>();
        if (host.Device.IsClosing)
            return host.Clock.RealTime - request.Since >= (MustWait ? LongestWait : Reading);
        (host.Device.IsClosing, request.Since) = (true, host.Clock.RealTime);
        host.Tasks.Start(Close(host, request));
        return false;
    }

    static IEnumerator<Wait?> Close(GameHost host, Request request)
    {
        while (host.Device.IsClosing)
        {
            // Asks again when something that began meanwhile, such as a talk on arrival, has hidden the question.
            if (!MustWait && !UIManager.get.popups.IsPopupActive(PopupType.UIConfirmClosing))
            {
                if (IsFree)
                {
                    host.Device.Quit();
                    yield break;
                }
                request.Since = host.Clock.RealTime;
                Ask(host.Device);
            }
            yield return null;
        }
    }

    static void Ask(Device device)
    {
        bool isSaved = SaveGamedataManager.get.GetSavegameMeta(GameManager.GameId) != null;
        UIManager.get.popups.Ask(
            isSaved ? "_ui_popup_close_question" : "_ui_popup_close_question_unsaved",
            "_ui_popup_exit_confirm",
            "_ui_popup_exit_cancel",
            device.Quit,
            () => device.IsClosing = false,
            losesSomething: true,
            PopupType.UIConfirmClosing
        );
    }
}
