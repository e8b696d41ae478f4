namespace Clipcaster.Game.Ui;

/// <summary>Shows messages of one kind on the HUD.</summary>
public interface INotificationWidget
{
    /// <summary>Shows the message, takes it out of its queue and calls <paramref name="onComplete"/> once when it has gone again.</summary>
    void ShowNotification(Notification notification, Action onComplete);
}
