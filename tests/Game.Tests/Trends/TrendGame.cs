using Clipcaster.Game.Tests.Data;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Tests.Trends;

/// <summary>A saved game without scenes, for the rules of trends and posts.</summary>
public abstract class TrendGame : IDisposable
{
    protected readonly TestGame game = TestGame.WithoutScene();

    protected static DAO Db => DataManager.get.db;
    protected static TrendManager Manager => DataManager.get.trends;

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static TrendData Row(TrendName trend) => Db.TrendData.GetByTrend(trend)!;

    protected static void SetTime(float days) => TimeManager.get.CheatForceSetTime(days);

    protected static void Force(TrendName trend, int level) => new TrendQuality { trend = trend, qualityLevel = level }.ApplyQuality();

    protected void Sleep() => game.ProcessNight();

    /// <summary>Only what the night does to trends.</summary>
    protected void BeginDay(int day)
    {
        SetTime(day);
        Manager.UpdateVariations();
        Finish(Manager.cCheckDailyVariations(day, isFirstTime: day == 3));
        Manager.ResetDailyTrends();
    }

    /// <summary>Plays a task to its end and answers how many frames that took.</summary>
    protected int Finish(IEnumerator<Wait?> steps)
    {
        int frames = 0;
        for (var task = DataManager.get.Run(steps); !task.IsFinished; frames++)
            game.Frames(1);
        return frames;
    }
}
