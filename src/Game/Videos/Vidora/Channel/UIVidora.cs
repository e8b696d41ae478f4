using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The player's own page on the video platform: their videos, their screenplays and what it says about them.</summary>
public sealed class UIVidora : UIScreen
{
    /// <summary>The panels, in the order of the tabs.</summary>
    [Authored]
    List<SceneObject> panels = [];

    [Authored]
    UIFreshvidChannel figures = null!;

    [Authored]
    Label m_name = null!;

    [Authored]
    UIFreshvidVideoList videos = null!;

    [Authored]
    UIEntryMenu menu = null!;

    [Authored]
    UICommonTopNavigation m_topNavigation = null!;

    [Authored]
    UICommonShortcuts shortcuts = null!;

    protected override void WhenStarted()
    {
        m_name.Text = DataManager.get.clipcaster.name;
        figures.Init();
        videos.OnSelect = SelectVideo;
        m_topNavigation.selectedToggleChanged += OnSelectedPanel;
        m_topNavigation.SetSelectedIndex(0);
        shortcuts.ShowShortcut(InputManager.inputs.UI.Cancel, "_ui_shortcuts_back", () => menu.CloseOr(OnDoCancelAction));
    }

    /// <summary>The hint for going back hears the key, since it closes the menu first.</summary>
    protected override void OnCancel(InputContext context) { }

    void OnSelectedPanel(int tab)
    {
        menu.CloseOr(static () => { });
        foreach (var panel in panels)
            panel.SetActive(panel == panels[tab]);
    }

    void SelectVideo(UIFreshvidVideo card)
    {
        var actions = Get<ItemActionInfoVideo>()!;
        actions.videoID = card.Video.id;
        menu.Open(this, actions, card.Object);
    }
}
