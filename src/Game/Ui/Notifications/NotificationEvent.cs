namespace Clipcaster.Game.Ui;

/// <summary>A message for the player was queued or taken out.</summary>
public sealed class NotificationEvent : GameEvent<NotificationEventData>;

public sealed class NotificationEventData : GameEventData
{
    public Notification? Notification;

    /// <summary>True when it came, false when it went.</summary>
    public bool IsNotificationActive;
}
