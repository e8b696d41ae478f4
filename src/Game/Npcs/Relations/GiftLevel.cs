/*
 * Grades how a present was liked; Event overrides personal taste, and Neutral also covers an
 * unrecorded taste.
 */
namespace Clipcaster.Game.Npcs;

public enum GiftLevel
{
    Detest = 0,
    Dislike = 1,
    Like = 2,
    Awesome = 3,
    Neutral = 4,
    Event = 5,
}
