using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Ui;

/// <summary>Presents a reaction card or a screenplay that the player has just got.</summary>
public sealed class UICommonUnlockReaction : Component, INotificationWidget
{
    const float SecondsShown = 4;
    const float SecondsUntilSeen = 2;

    [Authored]
    SceneObject cardPanel = null!;

    [Authored]
    UIDeckCard cardObject = null!;

    [Authored]
    SceneObject screenplayPanel = null!;

    [Authored]
    UIScreenplayUnlock screenplayObject = null!;

    public void ShowNotification(Notification notification, Action onComplete)
    {
        if (notification.notification_queue == NotificationQueueType.ScreenplayObtained)
            ShowScreenplay(notification, onComplete);
        else
            ShowCard(notification, onComplete);
    }

    public void ShowCard(Notification notification, Action? onComplete)
    {
        string card = CardNews.Of(notification).Card;
        if (Host.Assets.Load<Reaction>("Reactions/" + card) is not { } reaction)
        {
            Skip($"ShowCard :: Reaction is null for {card}", notification, onComplete);
            return;
        }
        cardObject.Setup(reaction, null, null, null, true);
        Present(cardPanel, notification, onComplete);
    }

    public void ShowScreenplay(Notification notification, Action? onComplete)
    {
        string name = ScreenplayNews.Of(notification).Screenplay;
        if (Host.Assets.Load<Screenplay>("Screenplays/" + name) is not { } screenplay)
        {
            Skip($"ShowScreenplay :: Screenplay is null for {name}", notification, onComplete);
            return;
        }
        screenplayObject.Setup(screenplay.icon, screenplay.screenplayName.locale);
        Present(screenplayPanel, notification, onComplete);
    }

    protected override void WhenCreated() => HidePanels();

    protected override void WhenDisabled()
    {
        StopTasks();
        HidePanels();
    }

    /// <summary>Drops a notification that cannot be shown; left in its queue it would come back for ever.</summary>
    void Skip(string problem, Notification notification, Action? onComplete)
    {
        Log.Error(problem, this);
        NotificationManager.get.RemoveNotification(notification, removedCallback: false);
        onComplete?.Invoke();
    }

    void Present(SceneObject? panel, Notification notification, Action? onComplete)
    {
        if (panel is not { ActiveSelf: false })
        {
            onComplete?.Invoke();
            return;
        }
        panel.SetActive(true);
        Run(Steps());

        IEnumerator<Wait?> Steps()
        {
            yield return Run(
                StandingNews.For(SecondsShown, SecondsUntilSeen, () => NotificationManager.get.RemoveNotification(notification, removedCallback: false))
            );
            panel.SetActive(false);
            onComplete?.Invoke();
        }
    }

    void HidePanels()
    {
        cardPanel.SetActive(false);
        screenplayPanel.SetActive(false);
    }
}
