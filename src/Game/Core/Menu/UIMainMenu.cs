using System.Globalization;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Videos;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Core;

/// <summary>The main menu: go on with a game, load or begin one, settings and what is new.</summary>
public sealed class UIMainMenu : UIScreen
{
    const string VersionKey = "whatsnewVideoVersion";
    const string NewsFolder = "WhatsNew";

    [Authored]
    UINavigableGroup navGroup = null!;

    [Authored]
    UIMainMenuLoadGamePanel loadGamePanel = null!;

    [Authored]
    UIMainMenuVersionUpdatePanel newUpdateInfoGO = null!;

    /// <summary>The main buttons, which make room for the panels.</summary>
    [Authored]
    SceneObject mainButtons = null!;

    [Authored]
    StateName settingsGameState = FreeRoamStates.Settings;

    /// <summary>Where a new game begins.</summary>
    [Authored]
    SceneType newGameScene = SceneType.GameStart;

    [Authored]
    Label versionText = null!;

    [Authored]
    UICommonShortcuts shortcuts = null!;

    [Authored]
    UIButtonBase but_continue = null!;

    [Authored]
    UIButtonBase but_newgame = null!;

    [Authored]
    UIButtonBase but_loading = null!;

    [Authored]
    UIButtonBase but_settings = null!;

    [Authored]
    UIButtonBase but_newUpdateInfo = null!;

    /// <summary>Counts the news that were never looked at.</summary>
    [Authored]
    Label newsCount = null!;

    [Authored]
    SceneObject newsBadge = null!;

    [Authored]
    Label continueText = null!;

    [Authored]
    Picture continuePortrait = null!;

    bool loadingGame;
    List<string> videoList = [];
    SceneObject? lastFocused;

    public UICommonShortcuts Shortcuts => shortcuts;

    bool CanOpenExitPanel => !loadingGame && !newUpdateInfoGO.Object.ActiveSelf && !loadGamePanel.Object.ActiveSelf;

    protected override void WhenCreated() => versionText.Text = "v" + Host.Device.Version;

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        var root = QuorelController.Instance;
        if (root.IsInitialized)
            Init();
        else
            root.OnInitialized += Init;
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        if (QuorelController.Instance.Exists())
            QuorelController.Instance.OnInitialized -= Init;
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        if (GameStateManager.get.Exists())
            GameStateManager.get.OnGameStateChanged -= ShowBesideStates;
    }

    void Init()
    {
        QuorelController.Instance.OnInitialized -= Init;
        GameStateManager.get.OnGameStateChanged -= ShowBesideStates;
        GameStateManager.get.OnGameStateChanged += ShowBesideStates;
        InputManager.get.EnableActionMap(InputManager.inputs.UI);
        videoList = Host.Assets.KeysBelow(NewsFolder).FindAll(key => Host.Assets.Load<Movie>(key) != null);
        FocusMainButtons();
        if (DataManager.TakeLoadFailure() is { } failure)
            ShowAlert(failure.key);
        else if (SaveGamedataManager.get.TakeListProblem() is { } problem)
            ShowAlert(LocaleManager.getLiteral("_ui_error_save_menu", DataManager.Explain(problem, Host.Folders.Saves)));
        else if (CrashFile.IsNews(Host))
            ShowAlert(LocaleManager.getLiteral("_ui_error_crashed", CrashFile.PathIn(Host)));
        else if (PlayerPrefsCustom.GetString(VersionKey) is var last && last != Host.Device.Version)
        {
            PlayerPrefsCustom.SetString(VersionKey, Host.Device.Version);
            // Whoever has never played is welcomed; what has changed is no news to them.
            ShowNews(last == "" ? [.. videoList.Take(1)] : videoList);
        }
    }

    /// <summary>Gives the player the main buttons back.</summary>
    public void FocusMainButtons()
    {
        mainButtons.SetActive(true);
        navGroup.ActiveNavigation(true);
        RefreshMenuButtons();
        versionText.Object.SetActive(true);
        shortcuts.ClearAll();
        shortcuts.ShowShortcut(InputManager.inputs.UI.Submit, "_ui_shortcuts_select", null);
        shortcuts.ShowShortcut(InputManager.inputs.UI.Cancel, "_ui_mainmenu_quit", OnClickExitGame);
    }

    public void RefreshMenuButtons()
    {
        ActiveButton(but_newgame, true, OnClickStartNewGame);
        ActiveButton(but_loading, SaveGamedataManager.get.ExistsAnySavegame(), OnClickOpenLoadPanel);
        ActiveButton(but_settings, true, OnClickSettings);
        ActiveButton(but_newUpdateInfo, videoList.Count > 0, OnClickVersionUpdateInfo);
        but_newUpdateInfo.Object.SetActive(videoList.Count > 0);
        ShowUnseenNews();

        var slots = SaveGamedataManager.get;
        var last = string.IsNullOrWhiteSpace(GameManager.LastUsedGamedId) ? null : slots.GetSavegameMeta(GameManager.LastUsedGamedId);
        var meta = last ?? slots.GetMostRecentMeta();
        ActiveButton(but_continue, meta != null, Continue);
        but_continue.Object.SetActive(meta != null);
        if (meta != null)
        {
            continueText.Text = $"{meta.Title}\n{new GameDateTime(meta.GameTime).GetShortDateYearString()}";
            slots.LoadPlayerPortrait(continuePortrait, meta.GameId, continuePortrait.Sprite);
        }
        var first =
            lastFocused.OrNull()?.Get<UIButtonBase>() is { Interactable: true, Object.ActiveSelf: true } left ? left
            : meta != null ? but_continue
            : but_newgame;
        SetFirstSelected(first?.Object, forceSelection_keyboard: true);

        void Continue()
        {
            GameManager.SetGameId(meta!.GameId);
            OnClickLoadGame();
        }
    }

    /// <summary>Begins a new game under an id of its own.</summary>
    public void OnClickStartNewGame()
    {
        if (UILoading.IsActive)
            return;
        LeaveMainButtons();
        if (SaveGamedataManager.get.GetAllSavegames().Count >= SaveGamedataManager.MaxSavegamesCount)
        {
            ShowAlert("_ui_error_disk_Full_desc");
            return;
        }
        GameManager.GenerateGameId();
        DataManager.get.UpdateGameData(() => StartGame(newGameScene));
    }

    /// <summary>Starts the game whose id has just been chosen.</summary>
    public void OnClickLoadGame()
    {
        LeaveMainButtons();
        StartGame(SceneType.Home_Basic);
    }

    public void OnClickOpenLoadPanel()
    {
        LeaveMainButtons();
        mainButtons.SetActive(false);
        loadGamePanel.Object.SetActive(true);
        loadGamePanel.Init();
    }

    public void OnClickSettings()
    {
        RememberFocus();
        GameStateManager.get.ChangeGameState(settingsGameState);
    }

    public void OnClickVersionUpdateInfo() => ShowNews(videoList);

    void ShowNews(List<string> pages)
    {
        if (videoList.Count == 0)
            return;
        LeaveMainButtons();
        mainButtons.SetActive(false);
        versionText.Object.SetActive(false);
        var fresh = CheckVideosSeen(videoList);
        PlayerPrefsCustom.Save();
        newUpdateInfoGO.Object.SetActive(true);
        // Whoever comes from an earlier version sees first what they have not seen yet.
        newUpdateInfoGO.Init(pages, Math.Max(0, pages.FindIndex(fresh.Contains)));
    }

    public void OnClickExitGame()
    {
        if (!CanOpenExitPanel || UILoading.IsActive)
            return;
        RememberFocus();
        navGroup.ActiveNavigation(false);
        UIManager.get.popups.Ask("_ui_popup_exit_game_question", "_ui_popup_exit_confirm", "_ui_popup_exit_cancel", Host.Device.Quit, FocusMainButtons);
    }

    /// <summary>Lets a button act once; whoever brings the menu back binds it again.</summary>
    public static void ActiveButton(UIButtonBase? button, bool isActive, Action onClick)
    {
        if (!button.Exists())
            return;
        button.Interactable = isActive;
        button.onClick.RemoveAllListeners();
        button.onEnter.RemoveAllListeners();
        if (!isActive)
            return;
        button.onClick.AddListener(() =>
        {
            if (UILoading.IsActive)
                return;
            button.onClick.RemoveAllListeners();
            button.onEnter.RemoveAllListeners();
            onClick();
        });
    }

    /// <summary>Marks films as watched and returns those that were new.</summary>
    public static List<string> CheckVideosSeen(IEnumerable<string> videos)
    {
        var fresh = videos.Where(IsUnseen).ToList();
        foreach (string video in fresh)
            PlayerPrefsCustom.SetString(video, "video");
        return fresh;
    }

    static bool IsUnseen(string video) => PlayerPrefsCustom.GetString(video) == "";

    void StartGame(SceneType initialScene)
    {
        if (loadingGame)
            return;
        loadingGame = true;
        QuorelController.Instance.MarkAsDestroyable();
        SceneManager.get.LoadScene(initialScene);
    }

    /// <summary>The player comes back to the button they left by.</summary>
    void RememberFocus()
    {
        if (mainButtons.Exists() && UIManager.get.eventSystem?.Selected is { } selected && selected.IsWithin(mainButtons))
            lastFocused = selected;
    }

    void LeaveMainButtons()
    {
        RememberFocus();
        navGroup.ActiveNavigation(false);
        shortcuts.ClearAll();
        SetFirstSelected(null);
    }

    void ShowUnseenNews()
    {
        int unseen = videoList.Count(IsUnseen);
        newsBadge.SetActive(unseen > 0);
        newsCount.Text = unseen.ToString(CultureInfo.InvariantCulture);
    }

    void ShowAlert(string message)
    {
        navGroup.ActiveNavigation(false);
        if (UIManager.get.popups.ShowPopup(PopupType.UIAlert) is UIAlertPopup alert)
            alert.Init(PopupType.UIAlert, message, "_common_accept", FocusMainButtons);
    }

    /// <summary>The settings cover the whole screen; the menu comes back when they close.</summary>
    void ShowBesideStates(GameStateBase state) => Object.SetActive(state.Name == FreeRoamStates.NoControl);
}
