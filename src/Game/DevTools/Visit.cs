using Clipcaster.Game.World;

namespace Clipcaster.Game.DevTools;

/// <summary>Takes a new game straight to a place, at any time and in any weather.</summary>
/// <param name="channel">A name for the player's channel, such as the testers' code.</param>
public sealed class Visit(SceneType place, int day, float hour, Weather weather, string? channel = null) : QuorelInitializer
{
    protected override void InitImpl() => Run(Go());

    IEnumerator<Wait?> Go()
    {
        while (QuorelController.IsLoading)
            yield return null;
        // The last week's nights, so that the town has something to talk about.
        var trends = DataManager.get.trends;
        for (int past = Math.Max(3, day - 7); past < day; past++)
        {
            TimeManager.get.CheatForceSetTime(past);
            trends.UpdateVariations();
            yield return Run(trends.cCheckDailyVariations(past, isFirstTime: false));
            trends.ResetDailyTrends();
        }
        TimeManager.get.CheatForceSetTime(day - 1 + (hour - TimeManager.UIHourOffset) / TimeManager.get.HoursPerDay);
        DataManager.get.saveGame.weather = weather;
        if (channel != null)
            DataManager.get.vidoraChannel.name = channel;
        SceneManager.get.LoadScene(place);
    }
}
