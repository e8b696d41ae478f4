using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Videos;

/// <summary>A published video with its figures.</summary>
public sealed class UIFreshvidVideo : Component
{
    [Authored]
    Label? titleTxt;

    [Authored]
    Label? viewsTxt;

    [Authored]
    Label? followersTxt;

    /// <summary>Shows for so many seconds what the video has gained since yesterday, then calls back.</summary>
    public void InitSummary(Video video, float seconds, Action onFinished)
    {
        Show(titleTxt, video.title);
        Show(viewsTxt, "+" + LocaleManager.formatNumber(video.views - video.lastDay_views));
        Show(followersTxt, "+" + LocaleManager.formatNumber(video.followers - video.lastDay_followers));
        CallLater(seconds, onFinished);

        static void Show(Label? label, string text)
        {
            if (label != null)
                label.Text = text;
        }
    }
}
