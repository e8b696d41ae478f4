using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>One published video, with its figures in full and its ratings.</summary>
public sealed class UIInfoVideoPopup : UIScreen
{
    [Authored]
    Label m_nameText = null!,
        m_viewsText = null!,
        m_followersText = null!,
        m_incomeText = null!;

    [Authored]
    UIScoreRing score = null!;

    [Authored]
    UIVideoThumbnail thumbnail = null!;

    [Authored]
    UIFreshvidVideoInfo info = null!;

    [Authored]
    UICommonShortcuts shortcuts = null!;

    protected override void WhenStarted()
    {
        var video = PublishingStates.DataOf<UIInfoVideoData>(PublishingStates.VideoInfo).Video;
        m_nameText.Text = video.title;
        m_viewsText.Text = LocaleManager.formatNumber(video.views);
        m_followersText.Text = LocaleManager.formatNumber(video.followers);
        m_incomeText.Text = LocaleManager.formatMoney(video.money);
        score.Show(video.score);
        thumbnail.Show(video);
        info.Init(video);
        shortcuts.ShowShortcut(InputManager.inputs.UI.CancelClick, "_ui_shortcuts_back", OnDoCancelAction);
    }
}
