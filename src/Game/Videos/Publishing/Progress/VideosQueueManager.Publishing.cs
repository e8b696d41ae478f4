using Clipcaster.Game.Career;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Videos;

/// <summary>
/// A video goes online: how the followers take it, and the trends that it uses up. What it brings is in
/// VideosQueueManager.ViewsFollowersPay.cs, and how long it earns in Video.ViewsOverTime.cs.
/// </summary>
public sealed partial class VideosQueueManager
{
    const string FirstVideoMission = "onboarding_home_publish_justchatting";

    /// <summary>A rating up to this is one that subscribers resent.</summary>
    const int Poor = 2;

    static bool IsFirstVideo => DataManager.get.db.MissionState.First(mission => mission is { mission_name: FirstVideoMission, complete: false }) != null;

    /// <summary>Puts a project online. Anything else stays as it is, so nothing is ever published twice.</summary>
    public void PublishVideo(Video video)
    {
        if (video.state != VideoPublishState.Project)
            return;
        var game = DataManager.get;
        float now = TimeManager.get.Time.Value;
        video.score_editor_max = video.GetScoreRangeEditorMax();
        video.GoOnline(now, IsFirstVideo);
        game.db.Video.Save(video);
        Add(video);
        channel.num_videos++;

        SettleResults(video);
        RegisterEngagement(video);
        SpendTrends(video);
        if (now >= 1)
            game.talentPoints.UpdateTalentPoints(video.score * 0.5f);
        videoPublishedEvent.Broadcast(new VideoStatusChangedEventData(video));
        Notify(video, VideoPublishState.Published, 0);
    }

    static void RegisterEngagement(Video video)
    {
        var game = DataManager.get;
        var (db, subs) = (game.db, game.subs);
        bool isLeak = video.LoadTrends(db).Exists(row => db.TrendData.GetByTrend(row.trend)?.sub_type == TrendSubType.USB);
        float occasion =
            (TimeManager.get.IsNightLight ? db.Badges.GetBadgeValue(BadgeType.Nocturnal, 1) : 1)
            * (isLeak ? db.Badges.GetBadgeValue(BadgeType.Informant, 1) : 1);
        float weight = occasion * (video.GetScreenplay()?.CurrentLevel?.subsEngageMult ?? 1);

        if (subs.RegisterAction(EngagementAction.VideoPublish, weight))
        {
            subs.RegisterAction(
                video.score switch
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
                if (video.score_recording <= Poor)
                    subs.RegisterAction(EngagementAction.VideoBadRecording, occasion);
                if (video.TrendsRating <= Poor)
                    subs.RegisterAction(EngagementAction.VideoLowTrending, occasion);
                if (video.EditingRating <= Poor)
                    subs.RegisterAction(EngagementAction.VideoBadEditing, occasion);
            }
        }
        if (video.GetClickbait() is { } bait && subs.RegisterAction(EngagementAction.VideoClickbait))
            subs.RegisterAction(bait.subs_engagement);
    }

    /// <summary>Keeps how popular its trends are today, and uses them up for the day.</summary>
    static void SpendTrends(Video video)
    {
        var game = DataManager.get;
        var rows = video.LoadTrends(game.db);
        foreach (var row in rows)
            row.score = game.db.TrendData.GetByTrend(row.trend)?.GetPopularity() ?? row.score;
        game.trends.PublishTrends(rows.ConvertAll(row => row.trend));
    }
}
