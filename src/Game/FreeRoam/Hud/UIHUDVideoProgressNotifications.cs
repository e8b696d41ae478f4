using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Shows a video when it goes online, passes a round number of views, and ends.</summary>
public sealed class UIHUDVideoProgressNotifications : UIHUDCardQueue
{
    const float SecondsShown = 5;

    [Authored]
    UIHUDVideoProgressNotificationsBox m_notificationBox = null!;

    protected override float? Fill(Notification notification)
    {
        if (VideoNews.Of(notification).Video is not { } video)
            return null;
        // The card shows the video as it is now, so of several that have waited the last says it all.
        if (
            NotificationManager.get.ContainsNotification(
                NotificationQueueType.VideoProgress,
                other => other != notification && VideoNews.Of(other).Id == video.id
            )
        )
            return null;
        m_notificationBox.Show(video);
        return SecondsShown;
    }
}
