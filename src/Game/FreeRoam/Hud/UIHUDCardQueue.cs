using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>
/// Shows the messages of one queue on one card, in turn, those of the town's people first. Only time in which the player can see the card counts, and a
/// message leaves its queue when it has been seen.
/// </summary>
public abstract class UIHUDCardQueue : Component
{
    readonly List<Notification> _pendingList = [];

    [Authored]
    SceneObject card = null!;

    /// <summary>Seconds between two cards.</summary>
    [Authored]
    float pause = 1;

    Notification? shown;
    float secondsLeft;

    /// <summary>Content binds this to a <see cref="NotificationsProcessor"/>, which tells of a waiting message again whenever the HUD comes back.</summary>
    public void ShowNotification(Notification notification)
    {
        if (notification != shown && !_pendingList.Contains(notification))
            _pendingList.Add(notification);
    }

    /// <summary>Whether the player has eyes for the next card.</summary>
    protected virtual bool IsQuiet => true;

    /// <summary>Puts the message on the card and answers for how many seconds it stays; null if there is nothing to show.</summary>
    protected abstract float? Fill(Notification notification);

    protected override void EachFrame()
    {
        if (UILoading.IsActive || (secondsLeft -= Host.Clock.Delta) > 0)
            return;
        if (shown != null)
        {
            NotificationManager.get.RemoveNotification(shown, removedCallback: false);
            (shown, secondsLeft) = (null, pause);
            card.SetActive(false);
        }
        else if (_pendingList.Count > 0 && IsQuiet)
            // People's messages come first, since somebody who asks the player over must be heard in time.
            Show(_pendingList.Find(waiting => waiting.owner != ClipcasterID.None) ?? _pendingList[0]);
    }

    void Show(Notification notification)
    {
        _pendingList.Remove(notification);
        // It may be old or over by now, as on the morning after.
        if (!NotificationManager.get.GetNotifications(notification.notification_queue).Contains(notification))
            return;
        card.SetActive(true);
        if (Fill(notification) is { } seconds)
            (shown, secondsLeft) = (notification, seconds);
        else
        {
            card.SetActive(false);
            NotificationManager.get.RemoveNotification(notification, removedCallback: false);
        }
    }
}
