namespace Clipcaster.Game.Videos;

public enum EDroneStoreSection
{
    Memory = 1,
    Housing = 2,
    Feature = 4,
}
