/*
 * Ranks clip quality in six steps, where a higher number is better.
 */
namespace Clipcaster.Game.Videos;

public enum VideoClipQuality
{
    Awful = 0,
    Poor = 1,
    Fair = 2,
    Good = 3,
    Great = 4,
    Perfect = 5,
}
