using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Videos;

/// <summary>A recorded clip of a video.</summary>
public sealed partial class VideoClip : DAOData<int>
{
    public int video_id { get; set; }
    public string pose { get; set; } = "";
    public float time { get; set; }
    public int score { get; set; }
    public int quality { get; set; }
    public int errors { get; set; }
    public int audio_quality { get; set; }
    public VideoClipState state { get; set; }
    public bool is_enter { get; set; }
    public bool is_exit { get; set; }
    public string connections_in { get; set; } = "";
    public string connections_out { get; set; } = "";
    public TrendName trendName { get; set; }
    public bool audio_postproduced { get; set; }
    public VideoEffect effect { get; set; }
    public string effect_data { get; set; } = "";
    public bool editor_used { get; set; }
    public int editor_index { get; set; }
}
