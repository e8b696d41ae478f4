using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Data;

public sealed partial class DataManager
{
    const string UnknownTitle = "_ui_mainmenu_savegame_unknown";

    /// <summary>Writes the slot and answers whether it is written. If not, the player is asked whether to try again.</summary>
    public void DoAutoSaveGame(Action<bool>? onFinish)
    {
        string id = GameManager.GameId;
        if (saveGame == null)
        {
            Log.Error($"DoAutoSaveGame( {id} ) :: No game is loaded");
            onFinish?.Invoke(false);
            return;
        }
        saveGame.version = Host.Device.Version;
        saveGame.cheated |= Host.Device.IsDevelopment;
        string title = string.IsNullOrWhiteSpace(clipcaster?.name) ? LocaleManager.getLiteral(UnknownTitle) : clipcaster.name;
        float time = TimeManager.get.Time.Value;
        Log.Info($"DoAutoSaveGame( {id} ) :: Saving game in local...");
        bool isSaved = false;
        // Whatever goes wrong, the player hears of it.
        Host.Guard(() => SaveGamedataManager.get.SaveGamedata(id, DAOLoader.SaveDB(db), title, time, money.GetMoney(), saved => isSaved = saved), this);
        if (isSaved)
            Log.Info($"DoAutoSaveGame( {id} ) :: Game \"{title}\" saved successfully with GameId = \"{id}\"");
        else
        {
            Log.Error($"DoAutoSaveGame( {id} ) :: Something was wrong with the save \"{id}\"");
            OfferAnotherTry();
        }
        ReportLog.Send(ReportLog.Reason.Savegame);
        onFinish?.Invoke(isSaved);
    }

    /// <summary>The disk may be free a moment later. Trying again is the harmless answer, which Escape gives too.</summary>
    void OfferAnotherTry()
    {
        UIManager
            .get.OrNull()
            ?.popups.Ask(
                "_ui_error_savegame_title",
                "_ui_popup_exit_confirm",
                "_ui_error_savegame_retry",
                () => Loader.LoadMainMenu(),
                () => DoAutoSaveGame(null),
                losesSomething: true
            );
    }
}
