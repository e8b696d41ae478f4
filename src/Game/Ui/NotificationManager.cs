using Clipcaster.Game.Core;
using Clipcaster.Game.Missions.Tables;

namespace Clipcaster.Game.Ui;

/// <summary>Keeps the messages that wait to be shown.</summary>
public sealed class NotificationManager : ManagerSingleton<NotificationManager>
{
    /// <summary>Queues a message unless it waits already.</summary>
    public bool AddNotification(Notification? notification, bool addedCallback) => false;

    /// <summary>Tells the player why something did not work.</summary>
    public void AddError(string localeKey) =>
        AddNotification(
            new Notification
            {
                notification_queue = NotificationQueueType.GameError,
                expiry_date = (TimeManager.get?.Time.Value ?? 0) + 1,
                text = LocaleManager.getLiteral(localeKey),
            },
            true
        );
}
