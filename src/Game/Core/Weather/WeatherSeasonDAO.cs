namespace Clipcaster.Game.Core;

public sealed class WeatherSeasonDAO(DAO db) : DAOTable<WeatherSeason, int>(db, isReadOnly: false)
{
    /// <summary>The day on which the season's weather was drawn last. The night asks many times, and must get the same answer.</summary>
    int drawnOnDay = -1;

    /// <summary>The rows stand in the order of the days, whatever their keys.</summary>
    public Weather GetDayWeather(GameDateTime currentTime) => Fill().ElementAtOrDefault(currentTime.DayOfSeason)?.weather ?? Weather.SunnyInPhiladelphia;

    /// <summary>Draws the weather of a whole season once on its first day, or when there is none yet.</summary>
    public void CheckGenWeather(WeatherYear? weatherYear, GameDateTime currentTime)
    {
        int today = (int)currentTime.Value;
        if (weatherYear == null || (Count > 0 && (currentTime.DayOfSeason != 0 || drawnOnDay == today)))
            return;
        drawnOnDay = today;
        if (Count == 0)
            for (int day = 0; day < WeatherYear.NUM_DAYS; day++)
                Save(new WeatherSeason());
        foreach (var (row, weather) in Fill().Zip(weatherYear.GetSeasonWeather(currentTime.Season)))
            row.weather = weather;
    }

    /// <summary>A game that is loaded has had this day's night, and with it the drawing.</summary>
    public void KeepAsDrawn(GameDateTime currentTime) => drawnOnDay = (int)currentTime.Value;
}
