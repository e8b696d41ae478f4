using Clipcaster.Engine.Interface;
using Clipcaster.Game.Channels;

namespace Clipcaster.Game.Ui;

/// <summary>How many follow the player's channel, its level, and how much they care.</summary>
public sealed class UICommonFollowers : Component
{
    const int LowEngagement = 15;
    const int HighEngagement = 86;
    const float ArrowLasts = 2;

    [Authored]
    Picture? clipcasterLevelIcon;

    /// <summary>The picture of the subscribers' mood, and those above and below it.</summary>
    [Authored]
    Picture? subsEngagementIcon,
        subsEngagementIconMax,
        subsEngagementIconMin;

    [Authored]
    SceneObject? goingUp,
        goingDown;

    [Authored]
    UICommonNumberUpdater moneyUpdater = null!;

    Channel? channel;
    int previousEngagement;
    FrameTask? hiding;

    public void OnChannelUpdated(GameEventData data) => UpdateFollowers();

    public void UpdateFollowers()
    {
        if (DataManager.get is not { saveGame: not null } game)
            return;
        int engagement = game.subs.SubsEngagement;
        if (channel == null)
            (previousEngagement, channel) = (engagement, game.vidoraChannel);
        if (channel != null)
            moneyUpdater.UpdateValue(channel.followers);
        if (clipcasterLevelIcon.Exists())
            clipcasterLevelIcon.Sprite = IconsManager.get.GetClipcasterLevelIcon(
                Channel.GetClipcasterLevel(game.db.GoalsMilestonesUnlocked.InitDayFollowers),
                true
            );
        ShowMood(engagement);
        if (engagement != previousEngagement)
            Flash(engagement > previousEngagement ? goingUp : goingDown);
        previousEngagement = engagement;
    }

    protected override void WhenEnabled()
    {
        HideArrows();
        UpdateFollowers();
    }

    void ShowMood(int engagement)
    {
        var shown =
            engagement < LowEngagement ? subsEngagementIconMin
            : engagement < HighEngagement ? subsEngagementIcon
            : subsEngagementIconMax;
        foreach (var icon in new[] { subsEngagementIconMin, subsEngagementIcon, subsEngagementIconMax })
            // Before there is a channel to look at, a face would be a riddle.
            icon.OrNull()?.Object.SetActive(icon == shown && Gates.VidoraApp.IsSet);
        if (shown.Exists())
            shown.Sprite = IconsManager.get.GetSubscribersEngagementIcon((float)engagement);
    }

    void Flash(SceneObject? arrow)
    {
        hiding?.Stop();
        HideArrows();
        arrow.OrNull()?.SetActive(true);
        if (IsActive)
            hiding = Run(HideLater());
    }

    IEnumerator<Wait?> HideLater()
    {
        yield return Wait.Seconds(ArrowLasts);
        HideArrows();
    }

    void HideArrows()
    {
        goingUp.OrNull()?.SetActive(false);
        goingDown.OrNull()?.SetActive(false);
    }
}
