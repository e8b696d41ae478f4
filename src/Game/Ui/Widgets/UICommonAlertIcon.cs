using Clipcaster.Game.Missions;

namespace Clipcaster.Game.Ui;

/// <summary>A badge for news that came while its panel was closed; the next opening without news hides it.</summary>
public sealed class UICommonAlertIcon : Component
{
    [Authored]
    SceneObject? _alertIcon;

    bool hasBeenEnabled;

    /// <summary>Content binds this to a <see cref="NotificationBehaviour"/> for the news that count.</summary>
    public void ShowAlert(Notification message)
    {
        hasBeenEnabled = true;
        _alertIcon.OrNull()?.SetActive(true);
    }

    protected override void WhenEnabled()
    {
        if (hasBeenEnabled)
            return;
        _alertIcon.OrNull()?.SetActive(false);
        hasBeenEnabled = true;
    }

    protected override void WhenDisabled() => hasBeenEnabled = false;
}
