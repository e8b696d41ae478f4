namespace Clipcaster.Game.Data.Tables;

public sealed class WeatherSeasonDAO(DAO db) : DAOTable<WeatherSeason, int>(db, isReadOnly: false);
