/*
 * Holds one video's row: what it was made of, the totals it is to earn, and the part of them
 * credited so far. After GoOnline sets the start and end of the run, each UpdateVideoStatus turns
 * the time into a share from 0 to 1 and raises views, followers and money towards their totals.
 * VideoDAO then uses state, is_deleted and publish_time to choose which rows lose their clips,
 * picture or figures.
 */
namespace Clipcaster.Game.Videos;

/// <summary>A video from its first clip to its last view.</summary>
public sealed partial class Video : DAOData<int>
{
    public int id_channel { get; set; }
    public string title { get; set; } = "";
    public VideoPublishState state { get; set; }
    public bool is_deleted { get; set; }
    public bool is_new { get; set; }
    public string screenplay { get; set; } = "";
    public string screenplay_name { get; set; } = "";
    public int record_difficulty { get; set; }
    public int pupularity_points { get; set; }
    public int num_clips { get; set; }
    public int curve { get; set; }
    public float create_time { get; set; }
    public float start_edit_time { get; set; }
    public float end_edit_time { get; set; }
    public float publish_time { get; set; }
    /// <summary>
    /// Must lie after publish_time, because GetShareAt divides the elapsed time by the span between
    /// the two.
    /// </summary>
    public float endvideo_time { get; set; }
    public float lastupdate_time { get; set; }
    public float copyright_takedown_time { get; set; }
    public int score { get; set; }
    public int score_recording { get; set; }
    public int score_editor { get; set; }

    /// <summary>The highest possible edit score, stored when it is published, since its clips are deleted later.</summary>
    public int score_editor_max { get; set; }
    public float score_trending { get; set; }
    public int score_item { get; set; }
    public int views { get; set; }
    public int followers { get; set; }
    public float money { get; set; }
    public int views_followers { get; set; }
    public int views_organic { get; set; }
    /// <summary>
    /// The total that followers approaches. At a share of 0.5, a total of 41 gives 20, since
    /// Math.Round takes 20.5 to the even neighbour.
    /// </summary>
    public int new_followers_hidden { get; set; }
    /// <summary>
    /// A whole number, so AdvanceTo credits money in whole units although money is a float.
    /// </summary>
    public int money_hidden { get; set; }
    public int likes { get; set; }
    public int dislikes { get; set; }
    public bool copyright { get; set; }
    public bool not_monetizable { get; set; }
    public int lastDay_views { get; set; }
    public int lastDay_followers { get; set; }
    public float lastDay_money { get; set; }
    public string miniature_id { get; set; } = "";
    public string miniature_overlay_id { get; set; } = "";
    public int clickbait_id { get; set; }
    public VideoEffect effect { get; set; }
    public string effect_data { get; set; } = "";
    public int id_edit_work { get; set; } = -1;
    public bool audio_postproduced { get; set; }
    public int num_audio_stars { get; set; }
    public bool situations_not_responded { get; set; }
    public float average_time_left_recording_percent { get; set; }
    public float clip_connection_rate { get; set; }
    public bool all_clips_connected { get; set; }
    public int starting_render_points { get; set; }
    public int ending_render_points { get; set; }
    public int num_effects_used { get; set; }
    public int num_clips_final { get; set; }
    public bool good_start_clip { get; set; }
    public bool good_end_clip { get; set; }

    /// <summary>A clip was left out that would have scored.</summary>
    public bool lacks_clips { get; set; }
}
