namespace Clipcaster.Game.Core;

/// <summary>Follows the player's progress towards achievements.</summary>
public interface IAchievementManager
{
    /// <returns>Whether the progress is enough for the achievement.</returns>
    bool SetAchievementProgress(GameAchievement achievement, int progress);

    /// <summary>Adds to the progress so far.</summary>
    bool UpdateAchievementProgress(GameAchievement achievement, int progress);

    void UnlockAchievement(GameAchievement achievement);
}
