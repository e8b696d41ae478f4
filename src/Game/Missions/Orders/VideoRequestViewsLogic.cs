using Clipcaster.Game.Logic;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Missions;

/// <summary>Somebody wants so many people to see videos about something. The graph says which videos count.</summary>
public sealed class VideoRequestViewsLogic : VideoRequestLogic
{
    /// <summary>The lowest and the highest goal. In between it rises with the channel, as the pay does.</summary>
    [Authored]
    int minRequiredViews,
        maxRequiredViews;

    public int RequiredViews { get; private set; }

    protected override string AmountText => LocaleManager.formatNumber(RequiredViews);

    /// <summary>Four, since the goal takes the views of a good video.</summary>
    protected override int ClipsNeeded => 4;

    /// <summary>A row that holds nothing but a number names a video that counts.</summary>
    static bool NamesVideo(MissionStateParams row) => row is { clipcaster: ClipcasterID.None, trend: TrendName.None };

    IEnumerable<int> validVideosIds => missionStateParams.Where(NamesVideo).Select(row => row.value);

    /// <summary>While a video that counts is still being watched, there is nowhere to go.</summary>
    public override EMapSpot CurrentSpot => IsWatched ? EMapSpot.None : base.CurrentSpot;

    public override bool IsToBeShot => !IsWatched && base.IsToBeShot;

    bool IsWatched
    {
        get
        {
            foreach (var row in Db.MissionStateParams.Fill())
                if (row.mission_id == missionState?.id && NamesVideo(row) && Db.Video.GetByID(row.value)?.state == VideoPublishState.Published)
                    return true;
            return false;
        }
    }

    public void AddValidVideo(int videoId)
    {
        if (!validVideosIds.Contains(videoId))
            Remember(new MissionStateParams { value = videoId });
    }

    public void SetViewsProgress() => SetProgress(validVideosIds.Sum(id => Db.Video.GetByID(id)?.views ?? 0));

    /// <summary>People go on watching while the player sleeps.</summary>
    public override float LastMoment(float expiry) => MathF.Ceiling(expiry);

    protected override int DrawAmount() => ByFollowers(minRequiredViews, maxRequiredViews, step: 100);

    protected override void LoadOrderImpl(List<MissionStateParams> rows)
    {
        RequiredViews = rows.Find(row => row.clipcaster != ClipcasterID.None)?.value ?? 0;
        SetGoal(RequiredViews);
        GetNodes<IntValueNode>().FirstOrDefault()?.value = RequiredViews;
    }
}
