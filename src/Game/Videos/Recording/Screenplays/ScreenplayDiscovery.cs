namespace Clipcaster.Game.Videos;

/// <summary>How well the player knows a screenplay.</summary>
public sealed class ScreenplayDiscovery : DAOData<string>
{
    public int level { get; set; }
    public int num_videos_total { get; set; }
    public int num_videos_level { get; set; }
    public int accum_score { get; set; }
    public int tier { get; set; }
}
