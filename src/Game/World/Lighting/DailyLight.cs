using System.Numerics;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.FreeRoam;

namespace Clipcaster.Game.World;

/// <summary>How a weather changes the light outside.</summary>
public sealed class WeatherLightData
{
    /// <summary>The weathers it serves; 0 for any.</summary>
    [Authored]
    public Weather Weather { get; set; }

    [Authored]
    public EnvironmentLook Day { get; set; } = null!;

    [Authored]
    public EnvironmentLook? Night { get; set; }

    /// <summary>The strength with which this look covers the usual light.</summary>
    [Authored]
    public float Share { get; set; } = 0.8f;

    /// <summary>Objects that are there in this weather only, such as the rain itself.</summary>
    [Authored]
    public List<SceneObject> UniqueObjs { get; set; } = [];

    public bool IsActive(Weather weather) => Weather == 0 || (Weather & weather) == weather;
}

/// <summary>How a season tinges the light of its days.</summary>
public sealed class SeasonLightData
{
    [Authored]
    public ESeasonOfYear Season { get; set; }

    [Authored]
    public EnvironmentLook Day { get; set; } = null!;

    /// <summary>How much of it lies over the usual light at noon.</summary>
    [Authored]
    public float Share { get; set; } = 0.5f;
}

/// <summary>
/// Lets the light of a place follow the game's clock, season and weather, and shows what is there only by day or by night.
/// </summary>
public sealed class DailyLight : Component
{
    /// <summary>For rooms: only the sky before their windows follows the weather, and nothing falls from it.</summary>
    [Authored]
    bool outdoorsOnly;

    LightVeil? seasonVeil;
    LightVeil? dayVeil;
    LightVeil? nightVeil;
    WeatherLightData? shown;
    SeasonLightData? season;

    [Authored]
    List<SceneObject> DayOnly = [];

    [Authored]
    List<SceneObject> NightOnly = [];

    /// <summary>The first that fits the day counts.</summary>
    [Authored]
    List<WeatherLightData> _weatherData = [];

    /// <summary>Lie below the weather.</summary>
    [Authored]
    List<SeasonLightData> _seasons = [];

    Surroundings Light => Host.Get<RenderWorld>().Surroundings;

    protected override void WhenEnabled() => EachFrame();

    protected override void WhenDisabled() => Show(null, null);

    protected override void EachFrame()
    {
        // The night's work puts the clock to the morning while the player still lies in the dark.
        if (TimeManager.get.OrNull() is not { } clock || GameStateManager.get.OrNull()?.currentState is GameStateDayEnds)
            return;
        Light.Hour = clock.Time.Value % 1 * clock.HoursPerDay + TimeManager.UIHourOffset;
        Light.Season = (Season)BitOperations.Log2((uint)clock.Time.Season);
        var data = DataFor(WeatherManager.Overhead);
        var tinge = SeasonNow(clock.Time.Season);
        if (data != shown || tinge != season)
            Show(data, tinge);
        float night = outdoorsOnly ? Light.OutdoorNightByHour : Light.NightByHour;
        if (seasonVeil != null)
            seasonVeil.Share = season!.Share * (1 - night);
        if (dayVeil != null)
            dayVeil.Share = data!.Share * (1 - night);
        if (nightVeil != null)
            nightVeil.Share = data!.Share * night;
        if (outdoorsOnly)
            return;
        // Day and night scenery swap at half night.
        foreach (var item in DayOnly)
            item.OrNull()?.SetActive(night < 0.5f);
        foreach (var item in NightOnly)
            item.OrNull()?.SetActive(night > 0.5f);
    }

    WeatherLightData? DataFor(Weather weather)
    {
        foreach (var data in _weatherData)
            if (data.IsActive(weather))
                return data;
        return null;
    }

    SeasonLightData? SeasonNow(ESeasonOfYear now)
    {
        foreach (var data in _seasons)
            if (data.Season == now)
                return data;
        return null;
    }

    void Show(WeatherLightData? data, SeasonLightData? tinge)
    {
        if (!outdoorsOnly)
        {
            foreach (var item in shown?.UniqueObjs ?? [])
                item.OrNull()?.SetActive(false);
            foreach (var item in data?.UniqueObjs ?? [])
                item.OrNull()?.SetActive(true);
        }
        (shown, season) = (data, tinge);
        Replace(ref seasonVeil, tinge?.Day);
        Replace(ref dayVeil, data?.Day);
        Replace(ref nightVeil, data?.Night);
    }

    void Replace(ref LightVeil? veil, EnvironmentLook? look)
    {
        if (veil != null)
            Light.Remove(veil);
        veil = look == null ? null : new LightVeil(look) { OutdoorsOnly = outdoorsOnly };
        if (veil != null)
            Light.Add(veil);
    }
}
