using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Core;

/// <summary>
/// Decides the weather of each day and keeps it in the save row, where everyone reads it. How often it rains or snows in each season is
/// in "World/Weather.xml".
/// The first days' weather stands in Managers/WeatherManager.xml.
/// </summary>
public sealed class WeatherManager : ManagerSingleton<WeatherManager>
{
    /// <summary>The weather is always fair during this time.</summary>
    [Authored]
    TimeFrame forceSunnyTimeFrame = null!;

    [Authored]
    WeatherYear weatherYearGen = null!;

    /// <summary>From a certain day on it rains until the player has repaired the drone or made it rainproof.</summary>
    [Authored]
    MissionLogic repairDroneMission = null!;

    [Authored]
    ItemID waterResistanceFeature = null!;

    /// <summary>The weather of the day on the clock, for those who need it during the night, before it is stored.</summary>
    public Weather Forecast => NewWeather(DataManager.get.db, TimeManager.get.Time);

    /// <summary>What the sky shows in the player's place: the day's weather, unless a happening brings its own.</summary>
    public static Weather Overhead => HappnManager.get.OrNull()?.LocalWeather ?? DataManager.get.OrNull()?.saveGame?.weather ?? Weather.SunnyInPhiladelphia;

    /// <summary>Whether whoever is outdoors gets wet.</summary>
    public static bool IsWet => Wets(Overhead);

    /// <summary>Whether the day on the clock is one for staying in; for those who ask during the night.</summary>
    public bool WillBeWet => Wets(Forecast);

    /// <summary>Fine weather, but no sun.</summary>
    public static bool IsClearNight => Overhead == Weather.SunnyInPhiladelphia && !TimeManager.get.IsDayLight;

    protected override void InitializeImpl(Action? _onFinished)
    {
        _onFinished?.Invoke();
        DataManager.get.db?.WeatherSeason.KeepAsDrawn(TimeManager.get.Time);
        ProcessNewDay();
    }

    public void ProcessNewDay()
    {
        if (DataManager.get is { saveGame: { } save, db: { } db })
            save.weather = NewWeather(db, TimeManager.get.Time);
    }

    static bool Wets(Weather weather) => weather is Weather.Rain or Weather.AcidRain or Weather.ElectricStorm;

    Weather NewWeather(DAO db, GameDateTime now)
    {
        db.WeatherSeason.CheckGenWeather(weatherYearGen, now);
        if (forceSunnyTimeFrame.IsActiveIn(now))
            return Weather.SunnyInPhiladelphia;
        bool droneMustBreak =
            Math.Floor(now.realTimeValue) + 1 >= db.GameBalance.FirstRainDayUntilDroneBreaks
            && !MissionManager.get.WasOpened(repairDroneMission)
            && !DataManager.get.inventory.HasItemInAnySpace(waterResistanceFeature);
        return droneMustBreak ? Weather.Rain : db.WeatherSeason.GetDayWeather(now);
    }
}
