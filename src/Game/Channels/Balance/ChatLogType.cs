/*
 * Sorts chat log entries into three kinds, with fixed numbers.
 */
namespace Clipcaster.Game.Channels;

public enum ChatLogType
{
    Good = 0,
    Bad = 1,
    Neutral = 2,
}
