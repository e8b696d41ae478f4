using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Asks whoever closes the window in the middle of a day. Closing it once more needs no answer.</summary>
public static class ClosingQuestion
{
    /// <summary>Of real time, in which nobody does much.</summary>
    const int FirstMinutes = 2;

    sealed class Today
    {
        public DateTime Began;

        /// <summary>Whether the player has closed the window and waits for the answer.</summary>
        public bool IsClosing;
    }

    /// <summary>Called when the player gets up. Until then they may read of the last day for as long as they like.</summary>
    public static void BeginDay() => GameHost.Current.Get<Today>().Began = GameHost.Current.Clock.UtcNow;

    /// <summary>Whether the last day is saved and the new one has hardly begun.</summary>
    public static bool LosesNothing
    {
        get
        {
            var clock = TimeManager.get;
            if (SaveGamedataManager.get.GetSavegameMeta(GameManager.GameId) is not { } saved || (clock.Time.Value - saved.GameTime) * clock.HoursPerDay >= 1)
                return false;
            // The clock alone cannot tell, since it stands still for whoever furnishes.
            return GameStateManager.get.currentState is GameStateDayEnds
                || IsRecent(DataManager.get.StartingDateTime)
                || IsRecent(GameHost.Current.Get<Today>().Began);
        }
    }

    /// <summary>The system's clock may have been set back meanwhile.</summary>
    static bool IsRecent(DateTime moment) => (GameHost.Current.Clock.UtcNow - moment).Duration().TotalMinutes < FirstMinutes;

    /// <summary>Nobody can answer behind the loading screen. And whoever falls asleep is about to have their day saved.</summary>
    static bool MustWait =>
        QuorelController.IsLoading
        || UILoading.IsActive
        || GameStateManager.get.currentState switch
        {
            GameStateSleepProgress => !UIManager.get.popups.IsAsking,
            GameStateDayEnds => UIManager.get.currentScreen.OrNull() is not UIDailySummary,
            _ => false,
        };

    /// <summary>Whether the game may end at once; else the player is being asked, or will be as soon as they can answer.</summary>
    public static bool MayClose()
    {
        if (DataManager.get.OrNull()?.saveGame == null || LosesNothing)
            return true;
        var host = GameHost.Current;
        if (MustWait)
        {
            var today = host.Get<Today>();
            if (today.IsClosing)
                return true;
            today.IsClosing = true;
            host.Tasks.Start(CloseLater(host, today));
            return false;
        }
        var popups = UIManager.get.popups;
        if (popups.IsPopupActive(PopupType.UIConfirmClosing))
            return true;
        bool isSaved = SaveGamedataManager.get.GetSavegameMeta(GameManager.GameId) != null;
        popups.Ask(
            isSaved ? "_ui_popup_close_question" : "_ui_popup_close_question_unsaved",
            "_ui_popup_exit_confirm",
            "_ui_popup_exit_cancel",
            host.Device.Quit,
            static () => { },
            losesSomething: true,
            PopupType.UIConfirmClosing
        );
        return false;
    }

    static IEnumerator<Wait?> CloseLater(GameHost host, Today today)
    {
        while (MustWait)
            yield return null;
        today.IsClosing = false;
        if (MayClose())
            host.Device.Quit();
    }
}
