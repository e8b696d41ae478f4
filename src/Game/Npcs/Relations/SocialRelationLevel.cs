/*
 * Ranks closeness in single bits, so levels compare by size and routines can combine several in a
 * mask.
 */
namespace Clipcaster.Game.Npcs;

[Flags]
public enum SocialRelationLevel
{
    Hater = 1,
    Unknown = 2,
    Acquaintance = 4,
    Buddy = 8,
    Friend = 16,
    /// <summary>
    /// No level has the value 32, so doubling Friend does not give the next one.
    /// </summary>
    GoodFriend = 64,
    BestFriend = 128,
    Lover = 256,
    Mate = 512,
    Married = 1024,
}
