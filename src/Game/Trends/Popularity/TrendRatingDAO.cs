namespace Clipcaster.Game.Trends;

public sealed class TrendRatingDAO(DAO db) : DAOTable<TrendRating, TrendPopularity>(db, isReadOnly: true)
{
    /// <summary>The grade of a level.</summary>
    public static TrendPopularity GradeOf(int level) => (TrendPopularity)Math.Clamp(level + 1, 0, (int)TrendPopularity.TrendingTopic);

    /// <summary>What a trend of this grade is worth.</summary>
    public float GetScore(TrendPopularity grade) => GetByID(grade)?.value ?? 0;
}
