using System.Numerics;

namespace Clipcaster.Game.Core;

/// <summary>Which weathers each season brings, and how often. On some days <see cref="WeatherManager"/> decides otherwise.</summary>
public sealed class WeatherYear : DataAsset
{
    public const int NUM_DAYS = 28;

    [Authored]
    public WeatherMonthData weatherSpring = new();

    [Authored]
    public WeatherMonthData weatherSummer = new();

    [Authored]
    public WeatherMonthData weatherAutumn = new();

    [Authored]
    public WeatherMonthData weatherWinter = new();

    /// <summary>Draws the weather of each day. Special days never touch each other; kinds listed first win.</summary>
    public Weather[] GetSeasonWeather(ESeasonOfYear season)
    {
        var days = new Weather[NUM_DAYS];
        Array.Fill(days, Weather.SunnyInPhiladelphia);
        bool IsFair(int day) => day is < 0 or >= NUM_DAYS || days[day] == Weather.SunnyInPhiladelphia;

        foreach (var kind in GetWeatherSeason(season).timesWeatherMonths)
        {
            if (kind.type <= Weather.SunnyInPhiladelphia || !BitOperations.IsPow2((int)kind.type) || kind.times <= 0)
                continue;
            // One day in each stretch of this length.
            int range = Math.Max(NUM_DAYS / kind.times, 1);
            for (int start = 0; start < NUM_DAYS; start += range)
            {
                int day = start + GameHost.Current.Random.Range(start == 0 ? 0 : Math.Min(kind.minDaysForNext, range), range);
                if (day < NUM_DAYS && IsFair(day - 1) && IsFair(day) && IsFair(day + 1))
                    days[day] = kind.type;
            }
        }
        return days;
    }

    WeatherMonthData GetWeatherSeason(ESeasonOfYear season) =>
        season switch
        {
            ESeasonOfYear.Summer => weatherSummer,
            ESeasonOfYear.Autumn => weatherAutumn,
            ESeasonOfYear.Winter => weatherWinter,
            _ => weatherSpring,
        };
}

public sealed class WeatherMonthData
{
    [Authored]
    public TimesWeatherMonthData[] timesWeatherMonths = [];
}

/// <summary>One weather of a season.</summary>
public sealed class TimesWeatherMonthData
{
    [Authored]
    public Weather type;

    /// <summary>The number of days in the season with this weather.</summary>
    [Authored]
    public int times;

    /// <summary>How far into its stretch of the season a day of this weather lies at least; the first stretch is free.</summary>
    [Authored]
    public int minDaysForNext;
}
