namespace Clipcaster.Game.Trends;

/// <summary>The present popularity of a trend.</summary>
public sealed class TrendVariation : DAOData<int>
{
    public TrendName trend { get; set; }
    public TrendPopularityVariation popularity_variation { get; set; }
    public string current_curve_setup { get; set; } = "";
    public int current_curve_index { get; set; }
    public int forced_quality { get; set; }
    public float start_day { get; set; }
    public float last_day { get; set; }
    public int current_quality { get; set; }
    public int increased_quality { get; set; }
    public float forced_start_day { get; set; }
    public float forced_last_day { get; set; }
    public bool auto_decrease { get; set; }
    public TrendName combo_trend { get; set; }
    public int days_offset { get; set; }
    public int num_used { get; set; }

    /// <summary>The level of its best day. Its number is a level, although the type names grades.</summary>
    public TrendPopularity best_popularity_used { get; set; }
    public string image_section { get; set; } = "";
    public string image_id { get; set; } = "";
    public string forced_popularity_curve { get; set; } = "";

    /// <summary>The forced level while its window is open, else that of the day.</summary>
    public int GetPopularity() => (IsForcedAt(TimeManager.get.Time.Value) ? forced_quality : current_quality) + increased_quality;

    bool IsForcedAt(float now) => forced_start_day >= 0 && forced_start_day <= now && (forced_last_day < 0 || now <= forced_last_day);
}
