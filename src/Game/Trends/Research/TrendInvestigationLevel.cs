namespace Clipcaster.Game.Trends;

public enum TrendInvestigationLevel
{
    None = 0,
    Unkown = 1,
    Newbie = 2,
    Intermediate = 3,
    Advanced = 4,
    Expert = 5,
    Master = 6,
}
