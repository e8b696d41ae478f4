using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>
/// The project in the editor and what the computer can render of it. Render points are a budget, not money: whatever
/// lies on the timeline takes its share, and gives it back when it goes.
/// </summary>
public sealed class UIVideoEditorData : UIGenericData
{
    public Video Video { get; set; } = null!;

    public int TotalRenderPoints { get; private set; }

    /// <summary>Below 0 when the edit was made on a better computer.</summary>
    public int RemainingRenderPoints => TotalRenderPoints - UsedClips.Sum(ClipEffects.TotalCost);

    /// <summary>The clips on the timeline, from left to right.</summary>
    public List<VideoClip> UsedClips => [.. Video.videoClips.Where(clip => clip.editor_used).OrderBy(clip => clip.editor_index)];

    public override void LoadGameData(DAO db)
    {
        Video.LoadClips(db);
        DataManager.get.inventory.UpdateRenderPoints();
        TotalRenderPoints = DataManager.get.inventory.RenderPoints;
    }

    /// <summary>Lays these clips on the timeline, and no others. The clips remember it for the next visit.</summary>
    public void Arrange(List<VideoClip> clips)
    {
        foreach (var clip in Video.videoClips)
            clip.UseInEdition(clips.Contains(clip), Math.Max(0, clips.IndexOf(clip)));
    }

    /// <summary>Writes the edit into the video, ready to be published.</summary>
    public void FinishEdit(bool allConnected)
    {
        var clips = UsedClips;
        Video.AddClipsTrends(clips);
        Video.UpdateVideoToUploading(Video.GetVideoScore(clips, allConnected), clips, Video.GetVideoConnectionRate(clips), allConnected);
        Video.starting_render_points = TotalRenderPoints;
        Video.ending_render_points = RemainingRenderPoints;
        Video.num_clips_final = clips.Count;
        Video.num_effects_used = clips.Sum(clip => ClipEffects.On(clip).Count());
        // Viewers only miss what would have been worth something: a greeting, a goodbye or more clips, but none that costs the pay.
        int score = Video.GetVideoScore(clips, allConnected);
        var choice = Video.videoClips.FindAll(clip => clips.Contains(clip) || !clip.CostsThePay);
        Video.lacks_clips =
            clips.Count < Video.MostClips
            && choice.Exists(clip =>
                !clips.Contains(clip) && Enumerable.Range(0, clips.Count + 1).Any(place => ScoreOf([.. clips[..place], clip, .. clips[place..]]) > score)
            );
        Video.good_start_clip = clips[0].is_enter || !choice.Exists(clip => clip.is_enter && ScoreOf([clip, .. Without(clip)]) > score);
        Video.good_end_clip = clips[^1].is_exit || !choice.Exists(clip => clip.is_exit && ScoreOf([.. Without(clip), clip]) > score);

        IEnumerable<VideoClip> Without(VideoClip clip) => clips.Where(other => other != clip).Take(Video.MostClips - 1);

        // What the computer cannot render is no choice.
        int ScoreOf(List<VideoClip> row) => row.Sum(ClipEffects.TotalCost) > TotalRenderPoints ? 0 : Video.GetVideoScore(row, Video.IsConnected(row));
    }
}
