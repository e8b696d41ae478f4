using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Shows and names a thing that the player was given.</summary>
public sealed class UIHUDItemNews : Component, INotificationWidget
{
    const float SecondsShown = 2.2f;

    [Authored]
    SceneObject card = null!;

    [Authored]
    Picture picture = null!;

    [Authored]
    Label title = null!;

    public void ShowNotification(Notification notification, Action onComplete)
    {
        if (Inventory.LoadItemPrefab(notification.extra_data) is not { } item)
        {
            Finish(notification, onComplete);
            return;
        }
        (picture.Sprite, title.Text) = (item.icon, item.id.Locale);
        Run(Present(notification, onComplete));
    }

    protected override void WhenDisabled()
    {
        StopTasks();
        card.OrNull()?.SetActive(false);
    }

    /// <summary>What a screen covers meanwhile, such as a parcel's letter, is shown again afterwards.</summary>
    IEnumerator<Wait?> Present(Notification notification, Action onComplete)
    {
        card.SetActive(true);
        yield return Wait.Seconds(SecondsShown);
        card.SetActive(false);
        Finish(notification, onComplete);
    }

    static void Finish(Notification notification, Action onComplete)
    {
        NotificationManager.get.RemoveNotification(notification, removedCallback: false);
        onComplete();
    }
}
