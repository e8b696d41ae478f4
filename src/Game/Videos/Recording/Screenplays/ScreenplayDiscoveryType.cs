namespace Clipcaster.Game.Videos;

public enum ScreenplayDiscoveryType
{
    AlwaysAvailable = 0,
    NeedsLearning = 1,
}
