using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The editing bench: it cuts a project by itself, and hands it on to be published.</summary>
public sealed class WorkbenchEditVideoProgress : WorkbenchEditProgress
{
    protected override StateName gameStateSelectProject => PublishingStates.VideoBench;

    /// <summary>Takes the greeting, then again and again the clip that adds most, while the render points last. Answers the edit.</summary>
    public static List<VideoClip> ApplyToVideo(Video video)
    {
        var db = DataManager.get.db;
        var edit = new UIVideoEditorData { Video = video };
        edit.LoadGameData(db);
        var used = new List<VideoClip>();

        var first = video.videoClips.Find(clip => clip.connections_in == VideoClip.NoPins) ?? video.videoClips.FirstOrDefault();
        if (first != null && Fits(first))
            used.Add(first);
        while (used.Count < Video.MostClips && video.videoClips.Except(used).Where(Fits).MaxBy(clip => Video.GetVideoScore([.. used, clip], true)) is { } best)
            used.Add(best);
        if (used.Count == 0)
            return used;

        edit.Arrange(used);
        edit.FinishEdit(allConnected: true);
        video.score_editor += GameHost.Current.Random.Range(db.GameBalance.EditVideoMinPoints, db.GameBalance.EditVideoMaxPoints);
        return used;

        bool Fits(VideoClip clip) => used.Append(clip).Sum(ClipEffects.TotalCost) <= edit.TotalRenderPoints;
    }

    protected override void EnterApplyState(Video video)
    {
        if (ApplyToVideo(video) is { Count: > 0 } clips)
        {
            UIPublishVideo.Open(video, clips, MonitorScreenID.VideoPostPro);
            return;
        }
        NotificationManager.get.AddError(UIEditorVideoAlert.NoRenderPoints);
        GetUp();
    }
}
