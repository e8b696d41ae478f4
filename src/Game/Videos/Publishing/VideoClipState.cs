/*
 * Marks what is wrong with a clip; None is also the default value.
 */
namespace Clipcaster.Game.Videos;

public enum VideoClipState
{
    None = 0,
    Corrupt = 1,
    Copyright = 2,
    NotMonetization = 3,
}
