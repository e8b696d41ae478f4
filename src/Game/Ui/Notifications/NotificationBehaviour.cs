using Clipcaster.Game.Missions;

namespace Clipcaster.Game.Ui;

/// <summary>Has content react when a message of one kind comes or goes.</summary>
public sealed class NotificationBehaviour : Component, IGameEventListener
{
    [Authored]
    NotificationEvent? _event;

    [Authored]
    NotificationQueueType _type;

    [Authored]
    AuthoredEvent<Notification> _onActivation = new();

    [Authored]
    AuthoredEvent<Notification> _onDeactivation = new();

    public void OnBroadcast(GameEventData data)
    {
        if (data is NotificationEventData { Notification: { } notification } change && notification.notification_queue == _type)
            (change.IsNotificationActive ? _onActivation : _onDeactivation).Invoke(notification);
    }

    public string? GetObjectName() => nameof(NotificationBehaviour);

    protected override void WhenEnabled() => _event?.AddListener(this);

    protected override void WhenDisabled() => _event?.RemoveListener(this);
}
