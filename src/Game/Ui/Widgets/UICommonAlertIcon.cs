namespace Clipcaster.Game.Ui;

/// <summary>A badge that appears with an alert, and is gone when its panel opens the next time without one.</summary>
public sealed class UICommonAlertIcon : Component
{
    [Authored]
    SceneObject _alertIcon = null!;

    /// <summary>The messages that it stands for. It goes with the last of them, which may have been seen elsewhere.</summary>
    [Authored]
    NotificationQueueType queue;

    bool hasBeenEnabled;

    /// <summary>Content binds this to whoever hands out the messages.</summary>
    public void ShowAlert(Notification message)
    {
        hasBeenEnabled = true;
        _alertIcon.SetActive(true);
    }

    protected override void WhenEnabled()
    {
        if (!hasBeenEnabled)
            _alertIcon.SetActive(false);
        hasBeenEnabled = true;
    }

    protected override void EachFrame()
    {
        if (queue != NotificationQueueType.None && _alertIcon.ActiveSelf && NotificationManager.get.GetNotifications(queue).Count == 0)
            _alertIcon.SetActive(false);
    }

    protected override void WhenDisabled() => hasBeenEnabled = false;
}
