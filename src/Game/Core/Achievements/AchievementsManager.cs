namespace Clipcaster.Game.Core;

/// <summary>Keeps the progress towards achievements as variables of the save and compares it with their goals.</summary>
public sealed class AchievementsManager
{
    public static AchievementsManager Get => GameHost.Current.Get<AchievementsManager>();

    /// <returns>Whether the progress is enough for the achievement.</returns>
    public bool SetAchievementProgress(GameAchievement achievement, int progress)
    {
        var db = DataManager.get.db;
        db.Variable.SetVariable(achievement.ToString(), progress);
        if (db.Achievements.GetByID(achievement) is not { } goal)
        {
            Log.Error($"Achievements has no row '{achievement}'");
            return false;
        }
        bool reached = goal.LessIsBetter ? progress <= goal.Events : progress >= goal.Events;
        if (!reached)
            return false;
        Log.Info(
            goal.LessIsBetter
                ? $"LessIsBetter SetAchievementProgress :: currentProgress ({progress}) <= ach.Events ({goal.Events}) -> UnlockAchievement"
                : $"SetAchievementProgress :: currentProgress ({progress}) >= ach.Events ({goal.Events}) -> UnlockAchievement"
        );
        UnlockAchievement(achievement);
        return true;
    }

    /// <summary>Adds to the progress so far.</summary>
    public bool UpdateAchievementProgress(GameAchievement achievement, int progress) =>
        SetAchievementProgress(achievement, DataManager.get.db.Variable.GetVariable(achievement.ToString(), 0) + progress);

    static void UnlockAchievement(GameAchievement achievement) => Log.Info($"{achievement} is reached; there is no platform to tell");
}
