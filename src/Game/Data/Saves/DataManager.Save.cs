using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Data;

public sealed partial class DataManager
{
    const string UnknownTitle = "_ui_mainmenu_savegame_unknown";

    /// <summary>
    /// Writes the slot and answers whether it is written. If not, the player is told why, and asked what to do; each further try is
    /// answered, too.
    /// </summary>
    /// <param name="replacesOthers">Also if another window has saved this game since it was loaded here.</param>
    public void DoAutoSaveGame(Action<bool>? onFinish, bool replacesOthers = false)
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
        var result = EFileResult.Unknown;
        // Whatever goes wrong, the player hears of it.
        Host.Guard(
            () =>
                SaveGamedataManager.get.SaveGamedata(
                    id,
                    DAOLoader.SaveDB(db),
                    title,
                    time,
                    money.GetMoney(),
                    write => result = write.ResultCode,
                    replacesOthers
                ),
            this
        );
        if (result == EFileResult.Success)
            Log.Info($"DoAutoSaveGame( {id} ) :: Game saved successfully with GameId = \"{id}\"");
        else
        {
            Log.Error($"DoAutoSaveGame( {id} ) :: Something was wrong with the save \"{id}\"");
            AskAfterFailure(result, onFinish);
        }
        ReportLog.Send(ReportLog.Reason.Savegame);
        onFinish?.Invoke(result == EFileResult.Success);
    }

    /// <summary>Why nothing can be saved, in a sentence.</summary>
    public static string Explain(EFileResult failure, string folder) =>
        failure switch
        {
            EFileResult.DiskFull => LocaleManager.getLiteral("_ui_error_save_full"),
            EFileResult.NoFolderPermission or EFileResult.NoWritePermission => LocaleManager.getLiteral("_ui_error_save_denied", folder),
            _ => LocaleManager.getLiteral("_ui_error_save_disk"),
        };

    /// <summary>The harmless answer has the focus and is also the one that Escape gives.</summary>
    void AskAfterFailure(EFileResult failure, Action<bool>? onFinish)
    {
        var popups = UIManager.get.popups;
        if (failure == EFileResult.ChangedElsewhere)
        {
            popups.Ask(
                "_ui_error_savegame_elsewhere",
                "_ui_error_savegame_replace",
                "_ui_error_savegame_keep",
                () => DoAutoSaveGame(onFinish, replacesOthers: true),
                static () => { },
                losesSomething: true
            );
            return;
        }
        string slot = SaveGamedataManager.get.GetDataFolder(GameManager.GameId);
        string reason = Explain(failure, Directory.Exists(slot) ? slot : Host.Folders.Saves);
        popups.Ask(
            LocaleManager.getLiteral("_ui_error_savegame_title", reason),
            "_ui_error_savegame_play_on",
            "_ui_error_savegame_retry",
            static () => { },
            () => DoAutoSaveGame(onFinish),
            losesSomething: true
        );
    }
}
