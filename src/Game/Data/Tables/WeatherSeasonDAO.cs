namespace Clipcaster.Game.Data;

public sealed class WeatherSeasonDAO(DAO db) : DAOTable<WeatherSeason, int>(db, isReadOnly: false)
{
    /// <summary>The rows stand in the order of the days, whatever their keys.</summary>
    public Weather GetDayWeather(GameDateTime currentTime) => Fill().ElementAtOrDefault(currentTime.DayOfSeason)?.weather ?? Weather.SunnyInPhiladelphia;

    /// <summary>Draws the weather of a whole season on its first day, or when there is none yet.</summary>
    public void CheckGenWeather(WeatherYear? weatherYear, GameDateTime currentTime)
    {
        if (weatherYear == null || (currentTime.DayOfSeason != 0 && Count > 0))
            return;
        InitData();
        foreach (var (row, weather) in Fill().Zip(weatherYear.GetSeasonWeather(currentTime.Season)))
            row.weather = weather;
    }

    public bool HasToInitData() => Count == 0;

    public void InitData()
    {
        if (!HasToInitData())
            return;
        for (int i = 0; i < WeatherYear.NUM_DAYS; i++)
            Save(new WeatherSeason());
    }
}
