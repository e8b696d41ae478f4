using Clipcaster.Game.Data;

namespace Clipcaster.Game.Trends.Tables;

public sealed class TrendRatingDAO(DAO db) : DAOTable<TrendRating, TrendPopularity>(db, isReadOnly: true);
