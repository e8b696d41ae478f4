using Clipcaster.Game.Career;

namespace Clipcaster.Game.Videos;

/// <summary>
/// What a video brings: views, followers, money and likes. Views are a power of the channel's size, and the video's
/// quality and trends set the exponent. The figures are in "Videos/ViewsFollowersPay.xml", and two for large sums in
/// "tables/GameBalance/videos.tsv".
/// What a clickbait title adds stands in tables/ClickbaitEffects.tsv.
/// </summary>
public sealed partial class VideosQueueManager
{
    /// <summary>The share of viewers who give a thumb, up or down.</summary>
    const float ReactingViewers = 0.05f;

    /// <summary>Scales the exponent of the subscribers' views.</summary>
    [Authored]
    float SubsViewsFactor;

    /// <summary>Weight of the subscribers' engagement beside the video's score.</summary>
    [Authored]
    float VideoPotentialSubs_Mult;

    [Authored]
    float VideoPotencialSubsFactor_inA,
        VideoPotencialSubsFactor_inB;

    [Authored]
    float VideoPotencialSubsFactor_outA,
        VideoPotencialSubsFactor_outB;

    /// <summary>Scales the exponent of the strangers' views.</summary>
    [Authored]
    float OrganicViewsFactor;

    [Authored]
    float VideoPotentialOrganic_TrendingWeight;

    [Authored]
    float VideoPotentialOrganic_ClickbaitWeight;

    /// <summary>Added on the days on which the audience favours the screenplay.</summary>
    [Authored]
    float VideoPotentialOrganic_BestDay;

    [Authored]
    float VideoPotentialOrganicFactor_inA,
        VideoPotentialOrganicFactor_inB;

    [Authored]
    float VideoPotentialOrganicFactor_outA,
        VideoPotentialOrganicFactor_outB;

    /// <summary>Added to the subscribers, so that strangers find even an empty channel.</summary>
    [Authored]
    int OrganicViews_MinFollowers;

    /// <summary>Most who click on a video only look in. So many views are counted for each who stays to the adverts.</summary>
    [Authored]
    float viewsPerFullView;

    /// <summary>Of so many viewers, one follows the channel for each point of the potential.</summary>
    [Authored]
    float NewSubs_div;

    /// <summary>Money for each full view, before large sums are compressed.</summary>
    [Authored]
    float CPM;

    /// <summary>How many will watch it, how many of them will follow the channel, and what it pays.</summary>
    void SettleResults(Video video)
    {
        var game = DataManager.get;
        var (bonuses, balance, luck) = (game.ScreenplayTrees, game.db.GameBalance, game.saveGame.luck / 100f);
        var (script, level, followers) = (video.GetScreenplay(), video.GetScreenplay()?.CurrentLevel, channel.followers);

        float engagement = bonuses.AddBonusEngagement(game.subs.SubsEngagement, script);
        float loyalViews = GetSubscriberViews(followers, level?.viewsSubsMult ?? 1, engagement, video.score);
        float potential = GetOrganicPotential(
            level?.viewsOrganicMult ?? 1,
            video.score_trending,
            video.score,
            video.GetClickbait()?.views_bonus ?? 1,
            script?.IsFavouredAt(TimeManager.get.Time) ?? false
        );
        float fullViews = bonuses.AddBonusNumViews(loyalViews + GetOrganicViews(followers, potential), script);
        video.views_followers = Whole(loyalViews * viewsPerFullView);
        video.views_organic = Whole((fullViews - loyalViews) * viewsPerFullView);

        // A video without adverts is passed on more gladly.
        float reach = video.not_monetizable ? fullViews * (1 + luck) : fullViews;
        float won = bonuses.AddBonusNumSubs(GetNewSubscribers(reach * viewsPerFullView, potential), script);
        video.new_followers_hidden = Math.Min(Whole(won), video.ExpectedViews);
        if (IsFirstVideo && video.new_followers_hidden < balance.OnboardingSubsFirstVideoComments)
        {
            video.new_followers_hidden = balance.OnboardingSubsFirstVideoComments;
            video.views_organic += Math.Max(0, video.new_followers_hidden - video.ExpectedViews);
        }
        // A skill's bonus comes last, so that it pays what it says.
        video.money_hidden = video.not_monetizable ? 0 : Whole(bonuses.AddBonusMoney(CompressMoney(reach * CPM, balance), script));

        float cheer = Math.Clamp(luck * (game.db.Badges.GetBadgeValue(BadgeType.Fan, 0) + 1), 0, 1);
        int thumbs = Whole(video.ExpectedViews * ReactingViewers);
        video.likes = Whole(thumbs * Math.Clamp(0.4f + 0.05f * video.score + 0.1f * cheer, 0, 1));
        video.dislikes = thumbs - video.likes;
    }

    /// <summary>Large sums grow ever more slowly, but never pay less than the sum at which that begins.</summary>
    public static float CompressMoney(float money, GameBalanceDAO balance) =>
        money <= balance.MoneyCompressionThreshHold
            ? money
            : MathF.Max(balance.MoneyCompressionThreshHold, MathF.Pow(money, balance.MoneyCompressionFactor * 0.01f));

    float GetSubscriberViews(int subscribers, float levelBonus, float engagement, int score)
    {
        float potential = levelBonus + engagement * VideoPotentialSubs_Mult + score;
        float power = MathHelpers.SetRange(
            potential,
            VideoPotencialSubsFactor_inA,
            VideoPotencialSubsFactor_inB,
            VideoPotencialSubsFactor_outA,
            VideoPotencialSubsFactor_outB
        );
        return MathF.Pow(subscribers, power * SubsViewsFactor);
    }

    /// <summary>How much a video draws those who do not follow the channel.</summary>
    float GetOrganicPotential(float levelBonus, float trendScore, int score, int clickbait, bool isBestDay) =>
        levelBonus
        + VideoPotentialOrganic_TrendingWeight * trendScore
        + score
        + VideoPotentialOrganic_ClickbaitWeight * clickbait
        + (isBestDay ? VideoPotentialOrganic_BestDay : 0);

    float GetOrganicViews(int subscribers, float potential)
    {
        float power = MathHelpers.SetRange(
            potential,
            VideoPotentialOrganicFactor_inA,
            VideoPotentialOrganicFactor_inB,
            VideoPotentialOrganicFactor_outA,
            VideoPotentialOrganicFactor_outB
        );
        return MathF.Pow(subscribers + OrganicViews_MinFollowers, power * OrganicViewsFactor);
    }

    float GetNewSubscribers(float views, float potential) => views * potential / NewSubs_div;

    static int Whole(float amount) => (int)Math.Clamp(Math.Round(amount), 0, int.MaxValue);
}
