using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Announces that the player's energy has grown for good, or that a skipped day has cost them an exercise.</summary>
public sealed class UIHUDEnergyModified : Component, INotificationWidget
{
    [Authored]
    SceneObject panel = null!;

    /// <summary>The energy bar, which grows to its new length.</summary>
    [Authored]
    UICommonEnergy m_handle = null!;

    [Authored]
    Label m_title = null!,
        m_textPrev = null!,
        m_textNext = null!;

    /// <summary>Seconds before, during and after the change.</summary>
    [Authored]
    float m_delayOpen = 1,
        m_duration = 1,
        m_delayClose = 1;

    public void ShowNotification(Notification notification, Action onComplete)
    {
        var (hasGrown, before, after) = EnergyNews.Of(notification);
        // No "exercise lost" message when the bonus was already 0.
        if (!hasGrown && before == 0)
        {
            NotificationManager.get.RemoveNotification(notification, removedCallback: false);
            onComplete();
            return;
        }
        m_title.Text = LocaleManager.getLiteral(hasGrown ? "_ui_hud_energy_grown" : "_ui_hud_exercise_lost");
        m_textPrev.Text = LocaleManager.formatNumber(before);
        m_textNext.Text = LocaleManager.formatNumber(after);
        m_handle.Object.SetActive(hasGrown);
        panel.SetActive(true);
        SoundManager.get.PlaySound(hasGrown ? "gain" : "lose");
        Run(Progress(notification, hasGrown ? (before, after) : null, onComplete));
    }

    protected override void WhenEnabled() => panel.SetActive(false);

    protected override void WhenDisabled()
    {
        StopTasks();
        panel.SetActive(false);
    }

    IEnumerator<Wait?> Progress(Notification notification, (int Before, int After)? growth, Action onComplete)
    {
        if (growth is { } change)
        {
            float width = m_handle.GetEnergySize(change.Before);
            m_handle.SetEnergySize(width);
            yield return Wait.Seconds(m_delayOpen);
            Tween
                .Value(m_handle, () => width, value => m_handle.SetEnergySize(width = value), m_handle.GetEnergySize(change.After), m_duration)
                .Eased(Ease.InOutCubic);
        }
        else
            yield return Wait.Seconds(m_delayOpen);
        yield return Wait.Seconds(m_duration);
        NotificationManager.get.RemoveNotification(notification, removedCallback: false);
        yield return Wait.Seconds(m_delayClose);
        panel.SetActive(false);
        onComplete();
    }
}
