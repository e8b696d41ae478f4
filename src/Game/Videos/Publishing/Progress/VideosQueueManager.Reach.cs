namespace Clipcaster.Game.Videos;

/// <summary>How far a video reaches. Views are a power of the channel's size, and the video's quality sets the exponent.</summary>
public sealed partial class VideosQueueManager
{
    /// <summary>Scales the exponent of the subscribers' views.</summary>
    [Authored]
    float SubsViewsFactor = 0.93f;

    /// <summary>Weight of the subscribers' engagement beside the video's score.</summary>
    [Authored]
    float VideoPotentialSubs_Mult = 0.1f;

    [Authored]
    float VideoPotencialSubsFactor_inA = 1,
        VideoPotencialSubsFactor_inB = 25;

    [Authored]
    float VideoPotencialSubsFactor_outA = 0.6f,
        VideoPotencialSubsFactor_outB = 1;

    /// <summary>Scales the exponent of the strangers' views.</summary>
    [Authored]
    float OrganicViewsFactor = 0.9f;

    [Authored]
    float VideoPotentialOrganic_TrendingWeight = 0.01f;

    [Authored]
    float VideoPotentialOrganic_ClickbaitWeight = 0.1f;

    /// <summary>Added on the days on which the audience favours the screenplay.</summary>
    [Authored]
    float VideoPotentialOrganic_BestDay = 1;

    [Authored]
    float VideoPotentialOrganicFactor_inA = 1,
        VideoPotentialOrganicFactor_inB = 35;

    [Authored]
    float VideoPotentialOrganicFactor_outA = 0.6f,
        VideoPotentialOrganicFactor_outB = 1;

    /// <summary>Added to the subscribers, so that strangers find even an empty channel.</summary>
    [Authored]
    int OrganicViews_MinFollowers = 100;

    /// <summary>Most who click on a video only look in. So many views are counted for each who stays to the adverts.</summary>
    [Authored]
    float viewsPerFullView = 1;

    /// <summary>Of a hundred viewers, one follows the channel for each point of the potential.</summary>
    [Authored]
    float NewSubs_div = 100;

    /// <summary>Money for each full view, before large sums are compressed.</summary>
    [Authored]
    float CPM = 0.025f;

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
}
