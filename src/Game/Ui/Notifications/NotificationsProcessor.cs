namespace Clipcaster.Game.Ui;

/// <summary>Hands the messages of one queue to content, while the game is in a fitting state.</summary>
public sealed class NotificationsProcessor : Component, IGameEventListener
{
    [Authored]
    NotificationQueueType notificationQueueType;

    [Authored]
    AuthoredEvent<Notification> onNewEvent = new();

    /// <summary>The game states in which messages are passed on; empty for all.</summary>
    [Authored]
    List<StateName> validGameStates = [];

    [Authored]
    bool removeNotificationsAfterListen = true;

    [Authored]
    bool updateAfterNotificationRemoved;

    [Authored]
    bool notifyAllPendingAtOnce;

    /// <summary>Whether to ignore messages that were already waiting.</summary>
    [Authored]
    bool onlyShowNewNotifications;

    bool active;

    public void OnBroadcast(GameEventData data)
    {
        if (data is not NotificationEventData { Notification: { } notification } change || !IsValidState(GameStateManager.get.currentState))
            return;
        if (change.IsNotificationActive)
            Report(notification);
        else if (onlyShowNewNotifications && updateAfterNotificationRemoved)
            CheckNotifications(GameStateManager.get.currentState!);
    }

    protected override void WhenEnabled() => Run(SetUp());

    protected override void WhenDisabled()
    {
        StopTasks();
        if (!active)
            return;
        active = false;
        NotificationManager.get.OrNull()?.Event?.RemoveListener(this);
        if (GameStateManager.get.OrNull() is { } states)
            states.OnGameStateChanged -= CheckNotifications;
    }

    IEnumerator<Wait?> SetUp()
    {
        while (!GameStateManager.get.Exists() || !NotificationManager.get.Exists() || UILoading.IsActive)
            yield return null;
        active = true;
        NotificationManager.get.Event?.AddListener(this);
        if (onlyShowNewNotifications)
            yield break;
        if (validGameStates.Count > 0)
            GameStateManager.get.OnGameStateChanged += CheckNotifications;
        if (GameStateManager.get.currentState is { } state)
            CheckNotifications(state);
    }

    void CheckNotifications(GameStateBase state)
    {
        if (!IsValidState(state))
            return;
        var pending = NotificationManager.get.GetNotifications(notificationQueueType);
        foreach (var notification in pending.Take(notifyAllPendingAtOnce ? pending.Count : 1).ToArray())
            Report(notification);
    }

    void Report(Notification notification)
    {
        if (notification.notification_queue != notificationQueueType)
            return;
        onNewEvent.Invoke(notification);
        if (removeNotificationsAfterListen)
            NotificationManager.get.RemoveNotification(notification, removedCallback: false);
    }

    bool IsValidState(GameStateBase? state) => state != null && (validGameStates.Count == 0 || validGameStates.Contains(state.Name));
}
