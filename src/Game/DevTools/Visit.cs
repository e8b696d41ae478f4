using Clipcaster.Game.World;

namespace Clipcaster.Game.DevTools;

/// <summary>Takes a new game straight to a place, at any time and in any weather.</summary>
public sealed class Visit(SceneType place, int day, float hour, Weather weather) : QuorelInitializer
{
    protected override void InitImpl() => Run(Go());

    IEnumerator<Wait?> Go()
    {
        while (QuorelController.IsLoading)
            yield return null;
        TimeManager.get.CheatForceSetTime(day - 1 + (hour - TimeManager.UIHourOffset) / TimeManager.get.HoursPerDay);
        DataManager.get.saveGame.weather = weather;
        SceneManager.get.LoadScene(place);
    }
}
