using Clipcaster.Game.Career;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Tests.Channels;

public class EngagementTests
{
    static SubsManager Subs => DataManager.get.subs;

    [Theory]
    [InlineData(50, EngagementAction.VideoHighQuality, 1, 55)]
    [InlineData(98, EngagementAction.VideoHighQuality, 1, 100)]
    [InlineData(50, EngagementAction.NoDailyAction, 1.5f, 43)]
    [InlineData(3, EngagementAction.NoDailyAction, 1, 0)]
    public void An_action_moves_the_engagement_within_its_bounds(int before, EngagementAction action, float multiplier, int after)
    {
        using var game = TestGame.WithoutScene();
        Subs.SubsEngagement = before;

        Assert.True(Subs.RegisterAction(action, multiplier));

        Assert.Equal(after, DataManager.get.saveGame.subs_engagement);
    }

    [Fact]
    public void The_prime_badge_halves_losses_and_leaves_gains()
    {
        using var game = TestGame.WithoutScene();
        DataManager.get.db.CurrentBadges.Save(new CurrentBadges { badge_type = BadgeType.Prime });

        Subs.RegisterAction(EngagementAction.NoDailyAction);
        Assert.Equal(48, Subs.SubsEngagement);
        Subs.RegisterAction(EngagementAction.VideoHighQuality);
        Assert.Equal(53, Subs.SubsEngagement);
    }

    [Fact]
    public void One_stream_a_day_counts_with_its_grade_and_the_night_allows_the_next()
    {
        using var game = TestGame.WithoutScene();

        Assert.True(Subs.RegisterAction(EngagementAction.Streaming));
        Assert.True(Subs.RegisterAction(EngagementAction.StreamMid));
        Assert.False(Subs.RegisterAction(EngagementAction.Streaming));
        Assert.False(Subs.RegisterAction(EngagementAction.StreamHigh));
        Assert.Equal(55, Subs.SubsEngagement);

        Subs.ProcessEndDay();
        Assert.Equal(55, Subs.SubsEngagement);
        Assert.True(Subs.IsAvailableAction(EngagementAction.Streaming));

        // Asking is not doing: this day was an idle one.
        Subs.ProcessEndDay();
        Assert.Equal(50, Subs.SubsEngagement);
    }

    [Fact]
    public void The_nights_comment_is_about_something_that_counted()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.db.Variable.SetVariable(Gates.SocivaApp, 1);
        var messages = NotificationManager.get.GetNotifications(NotificationQueueType.NotificationHUD);

        for (int night = 0; night < 8; night++)
        {
            Subs.IsAvailableAction(EngagementAction.VideoHighQuality);
            Subs.ProcessEndDay();
        }

        string[] idle =
        [
            .. new[] { 1, 2 }.Select(wording => LocaleManager.getLiteral("_subsengagement_comment_idle_" + wording, "", DataManager.get.clipcaster.name)),
        ];
        Assert.Equal(8, messages.Count);
        Assert.All(messages, message => Assert.Contains(MessageNews.Of(message).Words, idle));

        // A video that was taken down before the evening still has its name. Nobody has seen one that only waits in the drone.
        DataManager.get.db.Video.Save(
            new Video
            {
                screenplay = "JustChatting",
                state = VideoPublishState.Ended,
                is_deleted = true,
            }
        );
        DataManager.get.db.Video.Save(new Video { screenplay = "HomeTour" });
        for (int night = 0; night < 8; night++)
        {
            Subs.RegisterAction(EngagementAction.VideoBadRecording);
            Subs.ProcessEndDay();
        }
        Assert.Contains(messages, message => MessageNews.Of(message).Words.Contains("Just chatting"));

        // Whoever saw a poor stream does not ask where it was.
        for (int night = 0; night < 8; night++)
        {
            foreach (var seen in new[] { EngagementAction.Streaming, EngagementAction.StreamPoor, EngagementAction.StreamingNotDone })
                Subs.RegisterAction(seen);
            Subs.ProcessEndDay();
        }
        Assert.DoesNotContain(messages, message => message.text.Contains("streamrequest_failed"));
        Assert.DoesNotContain(messages, message => MessageNews.Of(message).Words.Contains("  "));
    }

    [Fact]
    public void Stars_become_talent_points_and_each_gain_makes_the_next_dearer()
    {
        using var game = TestGame.WithoutScene();
        var talents = DataManager.get.talentPoints;
        DataManager.get.saveGame.current_talent_points_factor = 1.95f;

        talents.UpdateTalentPoints(3.5f);
        Assert.Equal((4f, 4), (talents.GetTalentPoints(), talents.LevelsUpgraded.Count));

        talents.UpdateTalentPoints(3);
        Assert.Equal((5f, 1), (talents.GetTalentPoints(), DataManager.get.saveGame.current_talent_stars));
        Assert.Equal([2], talents.LevelsUpgraded);
    }
}
