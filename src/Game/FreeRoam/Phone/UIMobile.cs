using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The player's phone: what people talk about today, how the channel does, and the apps.</summary>
public sealed class UIMobile : UIScreen
{
    const int MostTrends = 10;

    [Authored]
    UIMobileMenuPanel m_menuPanel = null!;

    /// <summary>The sheet of today's trends; away while nobody talks about anything.</summary>
    [Authored]
    SceneObject trendSheet = null!;

    [Authored]
    UICommonTrendingPanel m_trendPanelTop = null!;

    [Authored]
    UICommonShortcuts m_shortcuts = null!;

    /// <summary>Explains the mark of trends that can be photographed.</summary>
    [Authored]
    SceneObject m_capturableTrendLegend = null!;

    [Authored]
    SceneObject m_GlimmoInfoTrendLegend = null!;

    /// <summary>How many followers today has brought.</summary>
    [Authored]
    Label followersToday = null!;

    bool showingInfo;

    /// <summary>Opens an app.</summary>
    public void SetMenuOption(string gameState)
    {
        if (gameState == PublishingStates.Vidora && DataManager.get.hackerEffects.currentHackerEffect == HackerEffect.BrokenFreshvidApp)
            gameState = PublishingStates.VidoraBroken;
        GameStateManager.get.ChangeGameState(gameState);
    }

    /// <summary>Swaps the names of the trends for what kind they are, and back.</summary>
    public void ToggleTrendsInfo()
    {
        showingInfo = !showingInfo;
        m_trendPanelTop.ToggleTrendsInfo();
        m_capturableTrendLegend.SetActive(showingInfo || m_trendPanelTop.HasAnyTrendWithCapturableIcon());
    }

    public void ExitPhone() => OnDoCancelAction();

    protected override void WhenStarted()
    {
        PlayerManager.get.PutAsideForNow();
        ShowTrends();
        // Shows the hints again, since the one about the trends needs trends.
        ShowHints();
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        ShowFollowersToday();
        m_menuPanel.Open(SetMenuOption, first => SetFirstSelected(first, forceSelection_keyboard: true));
        ShowHints();
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        m_menuPanel.Close();
        m_shortcuts.ClearAll();
    }

    void ShowHints()
    {
        var actions = InputManager.inputs.UI;
        // The press itself reaches the chosen app; the hint only tells of it.
        m_shortcuts.ShowShortcut(actions.ButtonsSubmit, "_ui_phone_open", null);
        if (m_trendPanelTop.GetNumTrends() > 0)
            m_shortcuts.ShowShortcut(actions.AlternateButton1, "_ui_phone_trend_info", ToggleTrendsInfo);
        m_shortcuts.ShowShortcut(actions.CancelClick, "_ui_phone_close", ExitPhone);
    }

    void ShowTrends()
    {
        m_trendPanelTop.AddActiveTrens(MostTrends);
        trendSheet.SetActive(m_trendPanelTop.GetNumTrends() > 0);
        bool takesPhotos = GameStateIdleBase.IsIntroEnded(Gates.SocivaApp, 1);
        m_capturableTrendLegend.SetActive(takesPhotos && m_trendPanelTop.HasAnyTrendWithCapturableIcon());
        m_GlimmoInfoTrendLegend.SetActive(takesPhotos && m_trendPanelTop.HasAnyTrendWithGlimmoIcon());
    }

    void ShowFollowersToday()
    {
        int gained = DataManager.get.vidoraChannel.followers - DataManager.get.db.GoalsMilestonesUnlocked.InitDayFollowers;
        followersToday.Text = LocaleManager.getLiteral("_ui_phone_today", (gained < 0 ? "−" : "+") + LocaleManager.formatNumber(Math.Abs(gained)));
    }
}
