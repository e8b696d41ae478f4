using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Videos;

/// <summary>A streamer of the day and what they show.</summary>
public sealed class GlitchStreamers : DAOData<int>
{
    public int channel_id { get; set; }
    public float performance { get; set; }
    public TrendName trend_0 { get; set; }
    public TrendName trend_1 { get; set; }
    public TrendName trend_2 { get; set; }
    public int score { get; set; }
}

public sealed class GlitchStreamersDAO(DAO db) : DAOTable<GlitchStreamers, int>(db, isReadOnly: false);
