using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Shows the player what waits in the queues, one message at a time, each through the widget for its kind.</summary>
public sealed class UIHUDNotificationHandler : QuorelInitializer, IGameEventListener
{
    enum Urgency
    {
        None,
        Soon,
        Answer,
        Refusal,
    }

    /// <summary>The queues, in the order in which they are shown.</summary>
    [Authored]
    List<NotificationQueueType> notificationQueueTypes = [];

    [Authored]
    Dictionary<NotificationQueueType, INotificationWidget> widgets = [];

    FrameTask? showing;

    public bool IsShowingNotification { get; private set; }

    public void OnBroadcast(GameEventData data) => Begin();

    protected override void InitImpl() => Begin();

    protected override void WhenEnabled()
    {
        NotificationManager.get.Event?.AddListener(this);
        GameStateManager.get.OnGameStateChanged += Begin;
        Begin();
    }

    protected override void WhenDisabled()
    {
        NotificationManager.get.OrNull()?.Event?.RemoveListener(this);
        if (GameStateManager.get.OrNull() is { } states)
            states.OnGameStateChanged -= Begin;
        showing?.Stop();
        IsShowingNotification = false;
    }

    void Begin(GameStateBase state) => Begin();

    void Begin()
    {
        if (IsActive && this.Exists() && showing is not { IsFinished: false })
            showing = Run(ShowAll());
    }

    IEnumerator<Wait?> ShowAll()
    {
        yield return Wait.EndOfFrame;
        while (IsAnyPending())
            foreach (var notification in Pending())
            {
                while (UILoading.IsActive || UIManager.get.popups.IsAsking)
                    yield return null;
                if (DroneNews.Of(notification) is { IsTooLate: true } && IsQueued(notification))
                    DroneRemarks.Drop(notification);
                if (IsQueued(notification) && WidgetFor(notification.notification_queue) is Component { IsDestroyed: false } widget)
                {
                    IsShowingNotification = true;
                    ((INotificationWidget)widget).ShowNotification(notification, () => IsShowingNotification = false);
                }
                // What is not shown now, such as words for a drone that is not there, is tried again in another frame.
                do
                {
                    yield return null;
                    if (UrgencyOf(notification) < Urgency.Answer && IsPending(Urgency.Answer))
                        DroneNotificationsListener.Current?.BreakOff();
                } while (IsShowingNotification);
                if (UrgencyOf(notification) < Urgency.Refusal && IsPending(UrgencyOf(notification) + 1))
                    break;
            }
    }

    /// <summary>What the drone has to say it says itself, where there is one, and not in the middle of a hint or while somebody speaks.</summary>
    INotificationWidget? WidgetFor(NotificationQueueType type) =>
        type != NotificationQueueType.DroneTalk ? widgets.GetValueOrDefault(type)
        : UITalkingPopup.IsSpeaking || NPCManager.get.IsSomebodySpeaking ? null
        : DroneNotificationsListener.Current;

    bool IsAnyPending()
    {
        foreach (var type in notificationQueueTypes)
            if (NotificationManager.get.GetNotifications(type).Count > 0)
                return true;
        return false;
    }

    /// <summary>Refusals first, and the drone's words on what is here: behind all the news they would come when they no longer matter.</summary>
    List<Notification> Pending() => [.. notificationQueueTypes.SelectMany(NotificationManager.get.GetNotifications).OrderByDescending(UrgencyOf)];

    bool IsPending(Urgency least)
    {
        foreach (var type in notificationQueueTypes)
        foreach (var notification in NotificationManager.get.GetNotifications(type))
            if (UrgencyOf(notification) >= least)
                return true;
        return false;
    }

    static Urgency UrgencyOf(Notification notification) =>
        ToastNews.IsRefusal(notification) ? Urgency.Refusal
        // What the player has just been given.
        : notification.notification_queue == NotificationQueueType.GameError ? Urgency.Soon
        : DroneNews.Of(notification)?.Moment switch
        {
            DroneMoment.Now => Urgency.Answer,
            DroneMoment.InThisPlace => Urgency.Soon,
            _ => Urgency.None,
        };

    static bool IsQueued(Notification notification) => NotificationManager.get.GetNotifications(notification.notification_queue).Contains(notification);
}
