using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The video app of the phone: the player's channel, the ranking of all channels, and every video so far.</summary>
public sealed class UIFreshvid : UIScreen
{
    const int MainTab = 0;
    const int RankingTab = 1;

    /// <summary>The panels, in the order of the tabs.</summary>
    [Authored]
    List<SceneObject> panels = [];

    [Authored]
    UIFreshvidChannel statsBox = null!;

    [Authored]
    UIFreshvidRankList rankPanel = null!;

    [Authored]
    UICommonTopNavigation m_topNavigation = null!;

    [Authored]
    UICommonShortcuts shortcuts = null!;

    protected override void WhenStarted()
    {
        DataManager.get.db.Channel.RecalculateRanking();
        statsBox.Init();
        m_topNavigation.selectedToggleChanged += OnToggleChange;
        m_topNavigation.SetSelectedIndex(MainTab);
    }

    void OnToggleChange(int tab)
    {
        var keys = InputManager.inputs.UI;
        foreach (var panel in panels)
            panel.SetActive(panel == panels[tab]);
        shortcuts.ClearAll();
        if (panels[tab].GetInChildren<UIFreshvidVideoList>() is { HasVideos: true } list)
            shortcuts.ShowSubmitHint("_ui_shortcuts_more_info", list.PressFocused);
        if (tab == MainTab)
        {
            shortcuts.ShowShortcut(keys.AlternateButton1, "_ui_shortcuts_edit_channel_name", statsBox.EditName);
            SetFirstSelected(statsBox.Object.GetInChildren<TextField>()!.Object);
        }
        else if (tab == RankingTab)
            shortcuts.ShowShortcut(keys.AlternateButton1, "_ui_shortcuts_focus_your_rank", rankPanel.FocusPlayerRank);
        shortcuts.ShowShortcut(keys.AlternateButton2, "_ui_vidora_my_page", () => GameStateManager.get.ChangeGameState(PublishingStates.ChannelPage));
        shortcuts.ShowShortcut(keys.Cancel, "_ui_shortcuts_back", OnDoCancelAction);
    }

    /// <summary>The hint for going back hears the key.</summary>
    protected override void OnCancel(InputContext context) { }
}
