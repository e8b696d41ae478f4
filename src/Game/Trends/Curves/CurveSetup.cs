namespace Clipcaster.Game.Trends;

/// <summary>One way in which a week can go for a trend.</summary>
public sealed class CurveSetup
{
    [Authored]
    public TrendingCurve trendingCurve = null!;

    [Authored]
    public CurveSetupType type;

    /// <summary>How often the curve is drawn, compared with the others of its set-up.</summary>
    [Authored]
    public int weight = 1;

    [Authored]
    public List<SocialPostData> posts = [];
}
