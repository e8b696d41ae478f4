using Clipcaster.Game.Core;

namespace Clipcaster.Game.Data.Tables;

/// <summary>The weather of one day of the season.</summary>
public sealed class WeatherSeason : DAOData<int>
{
    public Weather weather { get; set; }
}
