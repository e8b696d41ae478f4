using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Ui;

/// <summary>
/// Tells the player what went wrong, in red, or what was done for them, for as long as it takes to read. The same words are
/// not said twice in a row.
/// </summary>
public sealed class UICommonErrorMessage : Component, INotificationWidget
{
    const float SecondsUntilSaidAgain = 1;

    /// <summary>
    /// After so long a refusal makes way for the next one, which would otherwise come when it no longer matters. What was done
    /// for the player matters later, too, and is read to its end.
    /// </summary>
    const float LeastSeconds = 1;

    /// <summary>The box; its caption takes the words.</summary>
    [Authored]
    SceneObject _bg = null!;

    [Authored]
    Picture dronIcon = null!;

    [Authored]
    ReadingTime readingTime = new();

    Action? _onComplete;
    bool isNotice;

    /// <summary>Counts the notices that are shown as one, if there may be several.</summary>
    string several = "";
    FrameTask? closing;
    FrameTask? forgetting;

    /// <summary>The words shown last, until they may be said again.</summary>
    public string ErrorMessage { get; private set; } = "";

    public void ShowNotification(Notification notification, Action onComplete)
    {
        string text = LocaleManager.getLiteral(notification.text);
        NotificationManager.get.RemoveNotification(notification, removedCallback: true);
        if (ErrorMessage == text)
        {
            onComplete();
            return;
        }
        Log.Info("ShowErrorMessage: " + text);
        _onComplete = onComplete;
        var toast = ToastNews.Of(notification);
        several = toast.Several;
        ShowErrorMessage(text, readingTime.Of(text), toast.IsNotice);
        if (toast.Item != "" && Inventory.LoadItemPrefab(new ItemID(toast.Item))?.icon is { } item)
            dronIcon.Sprite = item;
    }

    public void ShowErrorMessage(string message, float duration, bool isNotice = false)
    {
        forgetting?.Stop();
        closing?.Stop();
        this.isNotice = isNotice;
        Say(message);
        _bg.Get<Panel>()?.Colour = isNotice ? Theme.TealDeep : Theme.CoralDeep;
        SoundManager.get.PlaySound(isNotice ? "pop_up_item" : "lose");
        IconsManager.get.GetClipcasterIcon(ClipcasterID.Drone, dronIcon);
        // Switched off first, since the last message may still be fading out.
        _bg.SetActive(false);
        _bg.SetActive(true);
        closing = Run(Close(duration));
    }

    protected override void WhenEnabled() => _bg.SetActive(false);

    protected override void WhenDisabled()
    {
        closing?.Stop();
        _bg.SetActive(false);
        if (ErrorMessage != "" && NotificationManager.get.OrNull() is { } manager)
            manager.RemoveNotificationQueue(
                NotificationQueueType.GameError,
                error => LocaleManager.getLiteral(error.text) == ErrorMessage,
                removedCallback: true
            );
        ErrorMessage = "";
        Complete();
    }

    void Say(string message)
    {
        ErrorMessage = message;
        if (_bg.Get<Caption>() is { } caption)
            caption.Text = message;
    }

    IEnumerator<Wait?> Close(float duration)
    {
        int told = 1;
        for (float shown = 0; shown < duration && (shown < LeastSeconds || !IsOutdated()); shown += Host.Clock.Delta)
        {
            if (TakeAlike() is > 0 and var more)
            {
                Say(LocaleManager.getLiteral(several, LocaleManager.formatNumber(told += more)));
                shown = 0;
            }
            yield return null;
        }
        if (_bg.Get<Entrance>() is { } entrance)
            entrance.Leave();
        else
            _bg.SetActive(false);
        Complete();
        forgetting = Run(Forget());
    }

    /// <summary>Takes those of the same kind out of the queue, and tells how many there were.</summary>
    int TakeAlike()
    {
        var waiting = NotificationManager.get.GetNotifications(NotificationQueueType.GameError);
        if (several == "" || waiting.Count == 0)
            return 0;
        int before = waiting.Count;
        NotificationManager.get.RemoveNotificationQueue(NotificationQueueType.GameError, next => ToastNews.Of(next).Several == several, removedCallback: true);
        return before - waiting.Count;
    }

    bool IsOutdated() =>
        !isNotice
        && NotificationManager
            .get.GetNotifications(NotificationQueueType.GameError)
            .Exists(next => ToastNews.IsRefusal(next) && LocaleManager.getLiteral(next.text) != ErrorMessage);

    IEnumerator<Wait?> Forget()
    {
        yield return Wait.Seconds(SecondsUntilSaidAgain);
        ErrorMessage = "";
    }

    void Complete()
    {
        var callback = _onComplete;
        _onComplete = null;
        callback?.Invoke();
    }
}
