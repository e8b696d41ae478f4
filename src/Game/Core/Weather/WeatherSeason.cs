namespace Clipcaster.Game.Core;

/// <summary>The weather of one day of the season.</summary>
public sealed class WeatherSeason : DAOData<int>
{
    public Weather weather { get; set; }
}
