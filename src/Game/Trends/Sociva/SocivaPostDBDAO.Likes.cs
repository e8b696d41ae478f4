namespace Clipcaster.Game.Trends;

/// <summary>How many likes a photo of the player's gets. The figures are in "tables/GameBalance/sociva.tsv".</summary>
public sealed partial class SocivaPostDBDAO
{
    const int HighestTrendValue = 500;

    /// <summary>What the trends of a post are worth that no photo has shown today; at least 1.</summary>
    public static int GetUnusedPostTrendsValue(SocivaPostDB post)
    {
        var db = Game.db;
        float value = db
            .SocivaTrend.GetTrends(post.id)
            .Where(trend => !Game.trends.IsUsedTrendToday(trend))
            .Select(db.TrendData.GetByTrend)
            .OfType<TrendData>()
            .Sum(row => db.TrendRating.GetScore(TrendRatingDAO.GradeOf(row.GetPopularity())));
        return Math.Clamp(1 + (int)value, 1, HighestTrendValue);
    }

    /// <summary>Trends, the day's luck and the followers' mood make a photo good; the size of the channel makes it count.</summary>
    public static void GeneratePostLikes(SocivaPostDB post)
    {
        var balance = Game.db.GameBalance;
        int followers = Game.vidoraChannel.followers;
        float exponent = MathHelpers.SetRange(
            followers,
            balance.PostLikesRangeInA,
            balance.PostLikesRangeInB,
            balance.PostLikesRangeOutA * 0.01f,
            balance.PostLikesRangeOutB * 0.01f
        );
        float quality =
            balance.PostUploadQualityTrend * 0.01f * GetUnusedPostTrendsValue(post)
            + balance.PostUploadQualityDailyLuck * 0.01f * Game.saveGame.luck
            + balance.PostUploadQualityEngagement * 0.01f * Game.subs.SubsEngagement;
        post.likes = (int)(quality * MathF.Pow(followers, exponent));
        if (Game.DEBUG)
            LogLikes(post);
    }

    static void LogLikes(SocivaPostDB post)
    {
        Log.Info("BALANCE PHOTO LIKES DATA ------------------------");
        Log.Info($"BALANCE subs = {Game.vidoraChannel.followers}");
        Log.Info($"BALANCE trends = {GetUnusedPostTrendsValue(post)}");
        Log.Info(FormattableString.Invariant($"BALANCE luck = {Game.saveGame.luck}"));
        Log.Info(FormattableString.Invariant($"BALANCE subsEngagement = {Game.subs.SubsEngagement}"));
        Log.Info("BALANCE PHOTO LIKES RESULTS ------------------------");
        Log.Info($"BALANCE Likes = {post.likes}");
        Log.Info("BALANCE --------------------------------------------");
    }

    /// <summary>Notes that the post's trends bring no more likes today.</summary>
    public static void MarkUsedTrendToday(SocivaPostDB post) => Game.db.SocivaTrend.GetTrends(post.id).ForEach(Game.trends.AddPhotoUsedTrendToday);
}
