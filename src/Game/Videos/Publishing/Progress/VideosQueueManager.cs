using Clipcaster.Game.Channels;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>
/// Keeps the videos that change as time goes by: those at a workbench until their edit is done, and published ones,
/// which bring the channel views and followers until they end and are paid.
/// </summary>
public sealed partial class VideosQueueManager
{
    static readonly int[] viewMilestones = [1_000, 10_000, 100_000, 1_000_000];

    /// <summary>By number, so that their news come in the same order after a load.</summary>
    readonly List<Video> inProgress = [];
    Channel channel = null!;

    /// <summary>Broadcast when a video has gained, or when its timed edit has begun or ended.</summary>
    [Authored]
    public VideoStatusChangedEvent videoChangedEvent { get; private set; } = null!;

    [Authored]
    VideoStatusChangedEvent videoPublishedEvent = null!;

    [Authored]
    GenericEvent channelChangedEvent = null!;

    /// <summary>Broadcast by the recording states when the first card is dealt.</summary>
    [Authored]
    public GenericEvent videoStartRecording { get; private set; } = null!;

    [Authored]
    public VideoProgressCurves curves { get; private set; } = null!;

    public IReadOnlyList<Video> videosInProgress => inProgress;

    public void Init(DAO db, Channel channel)
    {
        this.channel = channel;
        // A project whose workbench is gone would stay locked for ever.
        foreach (var video in db.Video.All(video => video.IsAtWorkbench && db.Inventory.GetByID(video.id_edit_work) == null))
            video.LeaveWorkbench();
        inProgress.Clear();
        db.Video.All(video => !video.is_deleted && !IsAtRest(video)).ForEach(Add);
    }

    public void Add(Video video)
    {
        if (!inProgress.Contains(video))
            inProgress.Insert(inProgress.FindLastIndex(other => other.id < video.id) + 1, video);
    }

    public void Remove(Video video) => inProgress.Remove(video);

    /// <summary>Takes every video in progress on to this game time.</summary>
    public void UpdateVideos(float currentTime)
    {
        if (inProgress.Count == 0)
            return;
        bool channelChanged = false;
        inProgress.RemoveAll(video => video.is_deleted);

        // A copy, since listeners may start or cancel other videos.
        foreach (var video in inProgress.ToArray())
        {
            var changes = video.UpdateVideoStatus(currentTime, curves);
            bool hasGrown = changes.viewsDelta > 0 || changes.followersDelta > 0;
            if (hasGrown)
            {
                CheckNotificationsUpdate(video, changes);
                channelChanged |= channel.SumAccumValues(changes);
            }
            if (changes.statusChanged && video.state == VideoPublishState.Ended)
            {
                DataManager.get.money.AddMoney(video.money);
                channel.money += video.money;
                channelChanged |= video.money > 0;
                Notify(video, VideoPublishState.Ended, 0);
            }
            if (hasGrown || changes.statusChanged && video.IsAtWorkbench)
                videoChangedEvent.Broadcast(new VideoStatusChangedEventData(video));
        }

        inProgress.RemoveAll(IsAtRest);
        if (channelChanged)
            channelChangedEvent.Broadcast();
    }

    static bool IsAtRest(Video video) =>
        video.state is VideoPublishState.Project or VideoPublishState.Ended or VideoPublishState.EditAudioEnd or VideoPublishState.EditVideoEnd;

    /// <summary>Only the next milestone is told, however many one update passes.</summary>
    static void CheckNotificationsUpdate(Video video, VideoDataChanges changes)
    {
        int next = Array.Find(viewMilestones, milestone => milestone > video.views - changes.viewsDelta);
        if (next > 0 && video.views >= next)
            Notify(video, VideoPublishState.Published, next);
    }

    static void Notify(Video video, VideoPublishState state, int views) =>
        NotificationManager.get.Add(new VideoNews(video.id, state, views, TimeManager.get.Time.Value + 1));
}
