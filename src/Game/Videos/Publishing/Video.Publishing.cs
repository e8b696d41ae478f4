using Clipcaster.Game.Channels;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Videos;

/// <summary>Going online: what the video will earn is settled here, and comes in over its run.</summary>
public sealed partial class Video
{
    const string FirstVideoMission = "onboarding_home_publish_justchatting";

    /// <summary>The share of viewers who give a thumb, up or down.</summary>
    const float ReactingViewers = 0.05f;

    /// <summary>A rating up to this is one that subscribers resent.</summary>
    const int Poor = 2;

    /// <summary>It has been published, whether it still earns or not.</summary>
    public bool IsOnline => state is VideoPublishState.Published or VideoPublishState.Ended;

    /// <summary>The name of its screenplay in the player's language.</summary>
    public string ScreenplayTitle => GetScreenplay() is { } script ? LocaleManager.getLiteral(script.screenplayName.key) : "";

    /// <summary>All views that it will have at the end of its run.</summary>
    public int ExpectedViews => (int)Math.Min((long)views_followers + views_organic, int.MaxValue);

    static bool IsFirstVideo => DataManager.get.db.MissionState.First(mission => mission is { mission_name: FirstVideoMission, complete: false }) != null;

    /// <summary>Any text will do as a title, as long as it is not blank.</summary>
    public static bool IsValidName(string? title) => !string.IsNullOrWhiteSpace(title);

    /// <summary>Puts a project online. Anything else stays as it is, so nothing is ever published twice.</summary>
    public void PublishVideo()
    {
        if (state != VideoPublishState.Project)
            return;
        var game = DataManager.get;
        var random = GameHost.Current.Random;
        float now = TimeManager.get.Time.Value;
        float run = IsFirstVideo ? 1f / TimeManager.get.HoursPerDay : random.Range(0.8f, 1.2f);
        state = VideoPublishState.Published;
        publish_time = lastupdate_time = now;
        endvideo_time = now + run;
        score_editor_max = GetScoreRangeEditorMax();
        copyright_takedown_time = copyright ? now + run * random.Range(0.25f, 0.75f) : 0;
        game.db.Video.Save(this);
        game.videosQueue.Add(this);
        game.vidoraChannel.num_videos++;

        CalculateVideoResults();
        RegisterEngagement();
        SpendTrends();
        if (now >= 1)
            game.talentPoints.UpdateTalentPoints(score * 0.5f);
        game.videosQueue.VideoPublished(this);
    }

    void CalculateVideoResults()
    {
        var game = DataManager.get;
        var (tuning, bonuses, balance) = (game.videosQueue, game.ScreenplayTrees, game.db.GameBalance);
        var (script, level) = (GetScreenplay(), GetScreenplay()?.CurrentLevel);
        int subscribers = game.vidoraChannel.followers;

        float engagement = bonuses.AddBonusEngagement(game.subs.SubsEngagement, script);
        float loyalViews = tuning.GetSubscriberViews(subscribers, level?.viewsSubsMult ?? 1, engagement, score);
        float potential = tuning.GetOrganicPotential(level?.viewsOrganicMult ?? 1, score_trending, score, GetClickbait()?.views_bonus ?? 1);
        float fullViews = bonuses.AddBonusNumViews(loyalViews + tuning.GetOrganicViews(subscribers, potential), script);
        views_followers = Whole(loyalViews * tuning.ViewsPerFullView);
        views_organic = Whole((fullViews - loyalViews) * tuning.ViewsPerFullView);

        // A video without adverts is passed on more gladly.
        float reach = not_monetizable ? fullViews * (1 + game.saveGame.luck / 100f) : fullViews;
        new_followers_hidden = Math.Min(Whole(bonuses.AddBonusNumSubs(tuning.GetNewSubscribers(subscribers, reach, potential), script)), ExpectedViews);
        if (IsFirstVideo && new_followers_hidden < balance.OnboardingSubsFirstVideoComments)
        {
            new_followers_hidden = balance.OnboardingSubsFirstVideoComments;
            views_organic += Math.Max(0, new_followers_hidden - ExpectedViews);
        }
        money_hidden = not_monetizable ? 0 : Whole(balance.CompressMoney(bonuses.AddBonusMoney(reach * tuning.CPM, script)));

        float luck = Math.Clamp(game.saveGame.luck / 100f * (game.db.Badges.GetBadgeValue(BadgeType.Fan, 0) + 1), 0, 1);
        int thumbs = Whole(ExpectedViews * ReactingViewers);
        likes = Whole(thumbs * Math.Clamp(0.4f + 0.05f * score + 0.1f * luck, 0, 1));
        dislikes = thumbs - likes;
    }

    void RegisterEngagement()
    {
        var game = DataManager.get;
        var (db, subs) = (game.db, game.subs);
        bool isLeak = LoadTrends(db).Exists(row => db.TrendData.GetByTrend(row.trend)?.sub_type == TrendSubType.USB);
        float occasion =
            (TimeManager.get.IsNightLight ? db.Badges.GetBadgeValue(BadgeType.Nocturnal, 1) : 1)
            * (isLeak ? db.Badges.GetBadgeValue(BadgeType.Informant, 1) : 1);
        float weight = occasion * (GetScreenplay()?.CurrentLevel?.subsEngageMult ?? 1);

        if (subs.RegisterAction(EngagementAction.VideoPublish, weight))
        {
            subs.RegisterAction(
                score switch
                {
                    >= 7 => EngagementAction.VideoHighQuality,
                    >= 4 => EngagementAction.VideoMidQuality,
                    _ => EngagementAction.VideoLowQuality,
                },
                weight
            );
            // A beginner's level has no row.
            if (db.ClipcasterLevelBalance.GetByLevel(game.vidoraChannel.clipcaster_level) != null)
            {
                if (score_recording <= Poor)
                    subs.RegisterAction(EngagementAction.VideoBadRecording, occasion);
                if (TrendsRating <= Poor)
                    subs.RegisterAction(EngagementAction.VideoLowTrending, occasion);
                if (EditingRating <= Poor)
                    subs.RegisterAction(EngagementAction.VideoBadEditing, occasion);
            }
        }
        if (GetClickbait() is { } bait && subs.RegisterAction(EngagementAction.VideoClickbait))
            subs.RegisterAction(bait.subs_engagement);
    }

    /// <summary>Keeps how popular its trends are today, and uses them up for the day.</summary>
    void SpendTrends()
    {
        var game = DataManager.get;
        var rows = LoadTrends(game.db);
        foreach (var row in rows)
            row.score = game.db.TrendData.GetByTrend(row.trend)?.GetPopularity() ?? row.score;
        game.trends.PublishTrends(rows.ConvertAll(row => row.trend));
    }

    ClickbaitEffects? GetClickbait() => clickbait_id > 0 ? DataManager.get.db.ClickbaitEffects.GetByID(clickbait_id) : null;

    static int Whole(float amount) => (int)Math.Clamp(Math.Round(amount), 0, int.MaxValue);
}
