namespace Clipcaster.Game.Trends;

public enum TrendPopularity
{
    None = 0,
    Anonymous = 1,
    Common = 2,
    Known = 3,
    Wellknown = 4,
    Notorious = 5,
    TrendingTopic = 6,
}
