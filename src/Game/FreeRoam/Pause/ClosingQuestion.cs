using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Asks whoever closes the window in the middle of a day. Closing it once more needs no answer.</summary>
public static class ClosingQuestion
{
    /// <summary>Whether the game may end at once; else the player is being asked.</summary>
    public static bool MayClose()
    {
        var data = DataManager.get.OrNull();
        if (data?.saveGame == null || QuorelController.IsLoading || UILoading.IsActive || UIManager.get.popups is not { IsAsking: false } popups)
            return true;
        var saved = SaveGamedataManager.get.GetSavegameMeta(GameManager.GameId);
        var clock = TimeManager.get;
        // Whoever stops in the morning loses nothing.
        if (saved != null && (clock.Time.Value - saved.GameTime) * clock.HoursPerDay < 1)
            return true;
        popups.Ask(
            saved != null ? "_ui_popup_close_question" : "_ui_popup_close_question_unsaved",
            "_ui_popup_exit_confirm",
            "_ui_popup_exit_cancel",
            GameHost.Current.Device.Quit,
            static () => { },
            losesSomething: true
        );
        return false;
    }
}
