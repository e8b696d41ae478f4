using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>
/// The editing bench: it cuts a project by itself, and hands it on to be published. What luck adds is EditVideoMinPoints and
/// EditVideoMaxPoints in "tables/GameBalance/videos.tsv".
/// </summary>
public sealed class WorkbenchEditVideoProgress : WorkbenchEditProgress
{
    protected override StateName gameStateSelectProject => PublishingStates.VideoBench;

    /// <summary>
    /// Takes the greeting, then again and again the clip that adds most, while the render points last, then the goodbye. What costs the pay
    /// stays out, unless all the rest is broken. Answers the edit.
    /// </summary>
    public static List<VideoClip> ApplyToVideo(Video video)
    {
        var db = DataManager.get.db;
        var edit = new UIVideoEditorData { Video = video };
        edit.LoadGameData(db);
        List<VideoClip> used = [],
            ending = [];

        var clips = video.videoClips.FindAll(clip => !clip.CostsThePay);
        if (clips.TrueForAll(clip => clip.state == VideoClipState.Corrupt))
            clips = video.videoClips;
        var first = clips.Find(clip => clip.is_enter) ?? clips.FirstOrDefault();
        if (first != null && Fits(first))
            used.Add(first);
        // The goodbye keeps its place and its points until the end, or it would be taken early for what it adds as the last clip.
        if (clips.Except(used).FirstOrDefault(clip => clip.is_exit && Fits(clip)) is { } last)
            ending.Add(last);
        while (used.Count + ending.Count < Video.MostClips && clips.Except(used).Except(ending).Where(Fits).MaxBy(ScoreWith) is { } best)
            used.Add(best);
        used.AddRange(ending);
        if (used.Count == 0)
            return used;

        edit.Arrange(used);
        edit.FinishEdit(allConnected: true);
        video.score_editor += GameHost.Current.Random.Range(db.GameBalance.EditVideoMinPoints, db.GameBalance.EditVideoMaxPoints);
        return used;

        bool Fits(VideoClip clip) => used.Concat(ending).Append(clip).Sum(ClipEffects.TotalCost) <= edit.TotalRenderPoints;

        int ScoreWith(VideoClip clip) => Video.GetVideoScore([.. used, clip], fullyConnected: true);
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
