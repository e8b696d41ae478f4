namespace Clipcaster.Game.Data;

public enum HackerEffect
{
    None = 0,
    AllClipsCorrupt = 1,
    HackedTrends = 2,
    BrokenRanking = 3,
    HackedMiniatures = 4,
    NonsenseVideoStats = 5,
    BrokenFreshvidApp = 6,
}
