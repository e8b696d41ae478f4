using System.Globalization;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Announces that the player's energy has grown for good, or that a skipped day has cost them an exercise.</summary>
public sealed class UIHUDEnergyModified : Component, INotificationWidget
{
    [Authored]
    SceneObject? panel;

    /// <summary>Grows to its new length.</summary>
    [Authored]
    UICommonEnergy? m_handle;

    [Authored]
    Label? m_title,
        m_textPrev,
        m_textNext;

    /// <summary>Seconds before, during and after the change.</summary>
    [Authored]
    float m_delayOpen = 1,
        m_duration = 1,
        m_delayClose = 1;

    public void ShowNotification(Notification notification, Action onComplete)
    {
        bool hasGrown = notification.extra_data == bool.TrueString;
        int.TryParse(notification.param1, CultureInfo.InvariantCulture, out int before);
        int.TryParse(notification.param2, CultureInfo.InvariantCulture, out int after);
        // No "exercise lost" message when the bonus was already 0.
        if (!panel.Exists() || (!hasGrown && before == 0))
        {
            NotificationManager.get.RemoveNotification(notification, removedCallback: false);
            onComplete();
            return;
        }
        m_title.OrNull()?.Text = LocaleManager.getLiteral(hasGrown ? "_ui_hud_energy_grown" : "_ui_hud_exercise_lost");
        m_textPrev.OrNull()?.Text = LocaleManager.formatNumber(before);
        m_textNext.OrNull()?.Text = LocaleManager.formatNumber(after);
        m_handle.OrNull()?.Object.SetActive(hasGrown);
        panel.SetActive(true);
        SoundManager.get.PlaySound(hasGrown ? "gain" : "lose");
        Run(Progress(notification, hasGrown ? (before, after) : null, onComplete));
    }

    protected override void WhenEnabled() => panel.OrNull()?.SetActive(false);

    protected override void WhenDisabled()
    {
        StopTasks();
        panel.OrNull()?.SetActive(false);
    }

    IEnumerator<Wait?> Progress(Notification notification, (int Before, int After)? growth, Action onComplete)
    {
        if (growth is { } change && m_handle.OrNull() is { } bar)
        {
            float width = bar.GetEnergySize(change.Before);
            bar.SetEnergySize(width);
            yield return Wait.Seconds(m_delayOpen);
            Tween.Value(bar, () => width, value => bar.SetEnergySize(width = value), bar.GetEnergySize(change.After), m_duration).Eased(Ease.InOutCubic);
        }
        else
            yield return Wait.Seconds(m_delayOpen);
        yield return Wait.Seconds(m_duration);
        NotificationManager.get.RemoveNotification(notification, removedCallback: false);
        yield return Wait.Seconds(m_delayClose);
        panel!.SetActive(false);
        onComplete();
    }
}
