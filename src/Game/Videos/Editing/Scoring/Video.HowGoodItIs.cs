using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Videos;

/// <summary>
/// How good a video is: its edit, and the one score made of all its ratings. What the best edit has to reach is set by the figures
/// EditorRange in "tables/GameBalance/videos.tsv".
/// </summary>
public sealed partial class Video
{
    /// <summary>The largest number of clips in one edit.</summary>
    public const int MostClips = 7;

    /// <summary>A greeting at the start, or a goodbye at the end, counts like a side with all pins joined.</summary>
    const int OpenEndValue = 3;

    static readonly GlobalVars homeInVideos = new("setup_home_active_in_videos");

    public int RecordingRating => 2 * score_recording;

    /// <summary>Whether the recording has every star that the level of its screenplay gives.</summary>
    public bool HasAllStars => GetScreenplay()?.CurrentLevel is { } level && score_recording >= level.emojisAmount.Count;

    public int EditingRating => GetScoreRangeEditor(score_editor);

    /// <summary>
    /// Whether the home counts: it is in the picture, the story has come to where viewers notice it, and it is better than the
    /// rest. A bare one harms no video, else the first lamp, which the story asks for, would.
    /// </summary>
    public bool HomeCounts =>
        homeInVideos.IsSet && HomeRating > RatingsWithoutHome().Average() && LoadTrends(DataManager.get.db).Exists(row => row.trend == TrendName.Home);

    public static int HomeRating => 2 * DataManager.get.homeSetupManager.StarsInVideos;

    /// <summary>What a clip is worth between its neighbours.</summary>
    public static int GetClipScore(IReadOnlyList<VideoClip> clips, int index)
    {
        var clip = clips[index];
        if (clip.state == VideoClipState.Corrupt)
            return 0;
        int left = index > 0 ? VideoClipDAO.GetConnectionScore(clips[index - 1], clip) : StartValue(clip);
        int right = index < clips.Count - 1 ? VideoClipDAO.GetConnectionScore(clip, clips[index + 1]) : EndValue(clip);
        return clip.WorthOfPin * (left + right);
    }

    public static int GetVideoScore(IReadOnlyList<VideoClip> clips, bool fullyConnected) =>
        Enumerable.Range(0, clips.Count).Sum(index => Math.Max(0, GetClipScore(clips, index))) * (fullyConnected ? 2 : 1);

    /// <summary>The average number of joined pins at each cut, both ends included.</summary>
    public static float GetVideoConnectionRate(IReadOnlyList<VideoClip> clips) =>
        clips.Count == 0 ? 0 : (StartValue(clips[0]) + Links(clips).Sum() + EndValue(clips[^1])) / (clips.Count + 1f);

    /// <summary>How many clips, from the first on, hang together without a gap.</summary>
    public static int CountConnected(IReadOnlyList<VideoClip> clips) => clips.Count == 0 ? 0 : 1 + Links(clips).TakeWhile(pins => pins > 0).Count();

    public static bool IsConnected(IReadOnlyList<VideoClip> clips) => clips.Count > 0 && CountConnected(clips) == clips.Count;

    /// <summary>The edit score that earns the top rating. It goes by the clips as recorded, so that effects do not raise the bar.</summary>
    public int GetScoreRangeEditorMax()
    {
        if (score_editor_max > 0)
            return score_editor_max;
        var db = DataManager.get.db;
        var best = db.VideoClip.All(clip => clip.video_id == id).Select(ClipEffects.RecordedScore).OrderDescending().Take(MostClips).ToList();
        var balance = db.GameBalance;
        float material = MathF.Pow(best.Sum(), balance.EditorRange_Factor / 100f);
        return (int)(balance.EditorRange_BaseScore * best.Count + balance.EditorRange_BalanceMultiply / 100f * material * best.Count);
    }

    public int GetScoreRangeEditor(int editScore) =>
        GetScoreRangeEditorMax() is > 0 and int most ? Math.Clamp((int)MathF.Round((float)editScore * TopRating / most), 0, TopRating) : 0;

    /// <summary>Takes an edit as the one to publish, and scores the video with it.</summary>
    public void UpdateVideoToUploading(int renderScore, IReadOnlyList<VideoClip> clips, float rate, bool allConnected)
    {
        (score_editor, clip_connection_rate, all_clips_connected) = (renderScore, rate, allConnected);
        score_trending = GetTrendScore(LoadTrends(DataManager.get.db).Select(row => (row.trend, TrendRatingDAO.GradeOf(row.score))));
        not_monetizable = clips.Any(clip => clip.state == VideoClipState.NotMonetization);
        copyright = clips.Any(clip => clip.state == VideoClipState.Copyright);

        var ratings = RatingsWithoutHome();
        if (HomeCounts)
            ratings.Add(HomeRating);
        score = Math.Clamp((int)Math.Round(ratings.Average()), 0, TopRating);
    }

    /// <summary>What the player's own hands made counts double.</summary>
    List<int> RatingsWithoutHome()
    {
        List<int> ratings = [RecordingRating, RecordingRating, EditingRating, EditingRating, TrendsRating];
        if (score_item >= 0)
            ratings.Add(score_item);
        return ratings;
    }

    static int StartValue(VideoClip first) => first.is_enter ? OpenEndValue : 0;

    static int EndValue(VideoClip last) => last.is_exit ? OpenEndValue : 0;

    static IEnumerable<int> Links(IReadOnlyList<VideoClip> clips) => clips.Zip(clips.Skip(1), VideoClipDAO.GetConnectionScore);
}
