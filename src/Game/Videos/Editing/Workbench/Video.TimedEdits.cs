namespace Clipcaster.Game.Videos;

/// <summary>
/// An edit that a workbench does by itself, over game time. The time for each clip is in "tables/GameBalance/videos.tsv";
/// "SkillTrees/Workbenches.xml" shortens it.
/// </summary>
public sealed partial class Video
{
    /// <summary>Whether it is being edited at a workbench, or waits there to be collected.</summary>
    public bool IsAtWorkbench =>
        state is VideoPublishState.EditingAudio or VideoPublishState.EditingVideo or VideoPublishState.EditAudioEnd or VideoPublishState.EditVideoEnd;

    /// <summary>The game days that an edit of this kind takes.</summary>
    public float GetEditTime(VideoPublishState kind)
    {
        var game = DataManager.get;
        return kind == VideoPublishState.EditingAudio
            ? num_clips * game.db.GameBalance.TimeEditAudioPerClip / 100f
            : game.WorkbenchTrees.GetVideoEditTime(num_clips * game.db.GameBalance.TimeEditVideoPerClip / 100f);
    }

    /// <summary>Hands a project to a workbench. Anything but a project stays as it is.</summary>
    public void StartEditing(VideoPublishState kind, int workbench)
    {
        if (state != VideoPublishState.Project)
            return;
        (state, id_edit_work) = (kind, workbench);
        start_edit_time = TimeManager.get.Time.Value;
        end_edit_time = start_edit_time + GetEditTime(kind);
        var queue = DataManager.get.videosQueue;
        queue.Add(this);
        queue.videoChangedEvent.Broadcast(new VideoStatusChangedEventData(this));
    }

    /// <summary>Puts the video back among the projects, whether its edit was done or not.</summary>
    public void LeaveWorkbench()
    {
        (state, id_edit_work) = (VideoPublishState.Project, -1);
        DataManager.get.videosQueue.Remove(this);
    }
}
