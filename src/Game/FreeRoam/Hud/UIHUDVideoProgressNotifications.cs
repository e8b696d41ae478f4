using System.Globalization;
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
        if (!int.TryParse(notification.extra_data, CultureInfo.InvariantCulture, out int id) || DataManager.get.db.Video.GetByID(id) is not { } video)
            return null;
        // The card shows the video as it is now, so of several that have waited the last says it all.
        if (
            NotificationManager.get.ContainsNotification(
                NotificationQueueType.VideoProgress,
                other => other != notification && other.extra_data == notification.extra_data
            )
        )
            return null;
        m_notificationBox.Show(video);
        return SecondsShown;
    }
}
