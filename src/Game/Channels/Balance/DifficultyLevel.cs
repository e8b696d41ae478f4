/*
 * Grades difficulty in rising order, and serves as the key of FameLevelDifficulty.
 */
namespace Clipcaster.Game.Channels;

public enum DifficultyLevel
{
    None = 0,
    Easy = 1,
    Medium = 2,
    Hard = 3,
    Insane = 4,
}
