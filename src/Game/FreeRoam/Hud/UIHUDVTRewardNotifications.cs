/*
 * Shows a won challenge on a panel of the HUD and reports back when the panel is gone.
 * ShowNotification decides whether the notification qualifies: if not, it is dropped and completed
 * in the same call, and if so, the texts are filled in and Progress takes over. Progress waits out
 * the standing time, hides the panel and only then completes.
 */
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Announces a challenge that was won, with its premium tickets.</summary>
public sealed class UIHUDVTRewardNotifications : Component, INotificationWidget
{
    const float SecondsShown = 4;

    [Authored]
    SceneObject rewardPanelVT = null!;

    [Authored]
    Label title = null!;

    [Authored]
    Label description = null!;

    [Authored]
    Label points = null!;

    public void ShowNotification(Notification notification, Action onComplete)
    {
        var news = MissionNews.Of(notification);
        if (news.State is not { successful: true } || MissionManager.get.GetMissionByName(news.Mission) is not ChallengeLogic mission)
        {
            // Progress isn't started on this path, so the removal and the call of onComplete have
            // to happen here.
            NotificationManager.get.RemoveNotification(notification, removedCallback: false);
            onComplete();
            return;
        }
        title.Text = mission.GetTitle();
        description.Text = mission.GetDescription();
        points.Text = "+" + LocaleManager.formatNumber(mission.GetVexoTicketsReward());
        rewardPanelVT.SetActive(true);
        Run(Progress(notification, onComplete));
    }

    protected override void WhenEnabled() => rewardPanelVT.SetActive(false);

    protected override void WhenDisabled()
    {
        // The task is stopped first, so that a Progress that still waits doesn't go on after the
        // panel is hidden.
        StopTasks();
        rewardPanelVT.SetActive(false);
    }

    IEnumerator<Wait?> Progress(Notification notification, Action onComplete)
    {
        yield return Run(
            StandingNews.For(SecondsShown, SecondsShown / 2, () => NotificationManager.get.RemoveNotification(notification, removedCallback: false))
        );
        rewardPanelVT.SetActive(false);
        onComplete();
    }
}
