using Clipcaster.Game.Channels;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Missions;

/// <summary>Somebody wants a video or a stream about something that is in.</summary>
public class VideoRequestLogic : OrderLogic
{
    [Authored]
    public ChannelType channelType { get; private set; }

    public override OrderType orderType => OrderType.VideoRequest;

    /// <summary>Home, once all that it wants is in the can. Whoever is still where a video's trend is can also film it there, while the drone sees anything.</summary>
    public override EMapSpot CurrentSpot =>
        IsRecorded
        || (
            IsCaptured && (IsLive || MissionPlaces.SceneOf(base.CurrentSpot) != SceneManager.get.currentScene || !DataManager.get.drone.CanRecordWithoutLight())
        )
            ? DataManager.HomeIn(DataManager.get.saveGame.current_town)
            : base.CurrentSpot;

    /// <summary>Whether the drone still has something to film for it.</summary>
    public virtual bool IsToBeShot => !IsRecorded;

    protected override bool IsLive => channelType == ChannelType.streemo;

    /// <summary>What a kind wants of the video beside its trends: for the texts, and for the applicant's row.</summary>
    protected virtual string AmountText => "";

    /// <summary>The number of clips in the shortest video that would do.</summary>
    protected virtual int ClipsNeeded => 1;

    /// <summary>Whether a take that would do waits to be published, be it on the drone or in a corner that edits.</summary>
    bool IsRecorded
    {
        get
        {
            foreach (var video in Db.Video.Fill())
                if (!IsLive && !video.is_deleted && (video.state == VideoPublishState.Project || video.IsAtWorkbench) && HasAllTrends(video))
                    return true;
            return false;
        }
    }

    /// <summary>Whether the next thing that the player records or streams today will do.</summary>
    bool IsCaptured
    {
        get
        {
            foreach (var trend in trendsRequired)
                if (!DataManager.get.trends.DailyTrends.Contains(trend))
                    return false;
            return trendsRequired.Count > 0;
        }
    }

    public override bool CanBeGenerated() =>
        (IsLive ? Gates.StreamingAtBenches.IsSet : TodaysReach.CanEdit(ClipsNeeded)) && orderRequirements <= GetAvailableTags().Count;

    public override string GetNextStep() =>
        IsRecorded ? LocaleManager.getLiteral("_order_video_publish", TrendNames.First())
        : IsCaptured ? LocaleManager.getLiteral(IsLive ? "_order_stream_captured" : "_order_video_captured", TrendNames.First())
        : base.GetNextStep();

    /// <summary>Whoever has words of their own for a request asks with these; the same offer always with the same ones.</summary>
    public override string GetTitle() =>
        missionState is { } offer && Wordings.Of($"_order_{(IsLive ? "live" : "from")}_{Applicant}") is var words && LocaleManager.HasText(words[0])
            ? LocaleManager.getLiteral(words[offer.id % words.Count], [.. GetParametersTitle()])
            : base.GetTitle();

    public override List<string> GetParametersTitle() => [ApplicantName, AmountText, .. TrendNames];

    public override List<string> GetParametersDescription() => GetParametersTitle();

    public override void ApplyRewards()
    {
        base.ApplyRewards();
        string thanks = $"_order_thanks_{Applicant}";
        if (!IsLive && LocaleManager.HasText(thanks))
            NotificationManager.get.AddMessage(Applicant, Wordings.Next(thanks));
    }

    protected virtual int DrawAmount() => 0;

    protected override bool InitializeOrderImpl()
    {
        var applicant = DrawApplicant(InitializeTrends());
        if (applicant == ClipcasterID.None)
            return false;
        Remember(new MissionStateParams { clipcaster = applicant, value = DrawAmount() });
        return true;
    }

    // In plain loops, since the arrow over the door asks several times a second.
    bool HasAllTrends(Video video)
    {
        foreach (var trend in trendsRequired)
        {
            bool isShown = false;
            foreach (var row in Db.VideoTrend.Fill())
                isShown |= row.id_video == video.id && row.trend == trend;
            if (!isShown)
                return false;
        }
        return true;
    }
}
