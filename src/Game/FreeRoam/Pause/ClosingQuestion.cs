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

    /// <summary>Whether the last day is saved and the new one has hardly begun.</summary>
    public static bool LosesNothing =>
        SaveGamedataManager.get.GetSavegameMeta(GameManager.GameId) is { } saved
        && (TimeManager.get.Time.Value - saved.GameTime) * TimeManager.get.HoursPerDay < 1
        // The clock stands still for whoever furnishes, and no state changes for whoever buys a bun or sells a find in passing.
        && !GameStateManager.get.IsDayUnderWay
        && MathF.Abs(DataManager.get.money.GetMoney() - saved.Money) < 1;

    /// <summary>Nobody plays in the main menu, nor while a saved game is still being opened.</summary>
    static bool IsFree => DataManager.get.OrNull()?.saveGame == null || !GameStateManager.get.Exists() || LosesNothing;

    /// <summary>Whether the question shows. While the main menu loads, there is no interface to show it in.</summary>
    static bool IsAsked => UIManager.get.OrNull()?.popups.IsPopupActive(PopupType.UIConfirmClosing) == true;

    /// <summary>
    /// Nobody can answer behind the loading screen, nor while a kiss, another little scene or a screen that just opens has switched off the
    /// keys. And whoever falls asleep is about to have their day saved.
    /// </summary>
    static bool MustWait =>
        QuorelController.IsLoading
        || UILoading.IsActive
        || UIManager.get.eventSystem is { SendNavigationEvents: false }
        || UIManager.get.currentScreen.OrNull() is { isStartInputEnabled: false }
        || GameStateManager.get.currentState switch
        {
            GameStateSleepProgress => !UIManager.get.popups.IsAsking,
            GameStateDayEnds night => !night.IsOver,
            var state => state?.Name == FreeRoamStates.Faint,
        };

    /// <summary>The wording of a question that says what leaving would cost now.</summary>
    public static string WordingOf(string question) =>
        SaveGamedataManager.get.GetSavegameMeta(GameManager.GameId) is not { } saved ? question + "_unsaved"
        // After a save that failed: that day counts as over, so nobody would take it for a part of today.
        : (int)saved.GameTime < (int)TimeManager.get.Time.Value ? question + "_earlier"
        : question;

    /// <summary>Whether the game may end at once; else it does so later, or asks the player as soon as they can answer.</summary>
    public static bool MayClose()
    {
        if (IsFree)
            return true;
        var host = GameHost.Current;
        double? since = host.Device.ClosingSince;
        if (since != null && (IsAsked || MustWait))
            return host.Clock.RealTime - since >= (IsAsked ? Reading : LongestWait);
        host.Device.ClosingSince = host.Clock.RealTime;
        if (!MustWait)
            Ask(host);
        if (since == null)
            host.Tasks.Start(CloseLater(host));
        return false;
    }

    /// <summary>
    /// Goes on once the player can answer, also when something that began meanwhile, such as a talk on arrival, has hidden the question.
    /// What is asked by then comes first, since it may tell that the night could not be saved.
    /// </summary>
    static IEnumerator<Wait?> CloseLater(GameHost host)
    {
        while (host.Device.ClosingSince != null)
        {
            if (!MustWait && !UIManager.get.popups.IsAsking)
            {
                if (IsFree)
                    host.Device.Quit();
                else
                    Ask(host);
            }
            // The world stands still behind it, so that nobody who stays has lost a duel or a round by having been asked.
            host.Clock.Scale = IsAsked ? 0 : 1;
            yield return null;
        }
        host.Clock.Scale = 1;
    }

    static void Ask(GameHost host)
    {
        host.Device.ClosingSince = host.Clock.RealTime;
        UIManager.get.popups.Ask(
            WordingOf("_ui_popup_close_question"),
            "_ui_popup_exit_confirm",
            "_ui_popup_exit_cancel",
            host.Device.Quit,
            () => host.Device.ClosingSince = null,
            losesSomething: true,
            PopupType.UIConfirmClosing
        );
    }
}
