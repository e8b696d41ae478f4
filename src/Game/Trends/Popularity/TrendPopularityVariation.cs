namespace Clipcaster.Game.Trends;

public enum TrendPopularityVariation
{
    Nothing = 0,
    Hype = 1,
    Undervalued = 2,
    Scandal = 3,
    Influencer = 4,
}
