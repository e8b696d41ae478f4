using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Trends;

/// <summary>All posts on Sociva, and what the player's photos earn there.</summary>
public sealed partial class SocivaPostDBDAO(DAO db) : DAOTable<SocivaPostDB, int>(db, isReadOnly: false)
{
    const int LongestFeed = 50;
    const int HighestTrendValue = 500;

    static DataManager Game => DataManager.get;
    static float Now => TimeManager.get.Time.Value;

    public static List<SocivaPostDB> GetPlayerPosts() => Game.db.SocivaPostDB.All(post => post.clipcaster == ClipcasterID.you);

    public static List<SocivaPostDB> GetDailyPosts() => Game.db.SocivaPostDB.All(post => (int)post.publish_date == (int)Now);

    /// <summary>It stays on top of the feed until the two have met.</summary>
    public static SocivaPostDB? InvitationOf(ClipcasterID host) => Game.db.SocivaPostDB.First(post => post.stay_on_top && post.stay_on_top_clipcaster == host);

    public static bool HasAcceptedInvitation(ClipcasterID host) => InvitationOf(host) is { date_teleport_scene: SceneType.None };

    /// <summary>Accepts an invitation and drops any other that was accepted.</summary>
    public void Accept(SocivaPostDB invitation)
    {
        foreach (var other in All(post => post != invitation && post.Date != null))
            other.date_teleport_scene = other.Date!.scene;
        invitation.date_teleport_scene = SceneType.None;
    }

    /// <summary>What the app shows: the pinned ones, then the newest first.</summary>
    public List<SocivaPostDB> GetFeed(bool onlyFavourites) =>
        [
            .. All(post => post.content_type != SocivaContent.None && (post.player_like || !onlyFavourites))
                .OrderByDescending(post => (post.stay_on_top, post.publish_date, post.id))
                .Take(LongestFeed),
        ];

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

    /// <summary>A new post never takes the number of a picture that the album has kept of an old one.</summary>
    public override void Save(SocivaPostDB o, bool autoinc = true)
    {
        if (autoinc && o.id == 0)
            SkipNumbersUpTo(db.TrendVariation.GetHighestImageNumber(SocivaPostDB.ImageFolder));
        base.Save(o, autoinc);
    }
}
