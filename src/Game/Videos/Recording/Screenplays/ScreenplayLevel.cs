using Clipcaster.Game.Career;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Videos;

/// <summary>How long and hard a screenplay is at one level, what it costs and what it is worth.</summary>
public sealed class ScreenplayLevel
{
    /// <summary>The number of the level, from 1 without gaps.</summary>
    [Authored]
    public int level = 1;

    /// <summary>Cards that the player must own; for a stream, the score summed over all streams.</summary>
    [Authored]
    public int numRequiredScore;

    [Authored]
    public int energyCost;

    [Authored]
    public int timeCostHr = 2;

    /// <summary>Seconds for each answer.</summary>
    [Authored]
    public int reactTime = 10;

    /// <summary>Rounds of a take.</summary>
    [Authored]
    public int nReactEvts;

    [Authored]
    public int cardsHand = 5;

    /// <summary>Factors on the published video's views by subscribers, by strangers, and on the subscribers' engagement.</summary>
    [Authored]
    public float viewsSubsMult = 1;

    [Authored]
    public float viewsOrganicMult = 1;

    [Authored]
    public float subsEngageMult = 1;

    [Authored]
    public SubsEngageIncrement subsEngagement;

    /// <summary>The goals of a take. In an event only their moods count.</summary>
    [Authored]
    public List<EmojiAmount> emojisAmount = [];

    /// <summary>Tells the player of a recording's next level: its stars, and how many cards they still have to find for it.</summary>
    public string HowToReachIt =>
        LocaleManager.getLiteral(
            "_ui_next_screenplay_level_cards",
            LocaleManager.formatNumber(
                Math.Max(0, numRequiredScore - DataManager.get.db.ReactionUnlocked.GetAllUnlockedReactions(skipTalentReactions: true).Count)
            ),
            LocaleManager.formatNumber(level),
            LocaleManager.formatNumber(emojisAmount.Count)
        );

    public int GetEnergyCost() => energyCost * (100 - DataManager.get.db.Badges.GetBadgeValue(BadgeType.Unstoppable, 0)) / 100;

    /// <summary>Makes a trend popular for today.</summary>
    public void ApplyLevel(TrendName trend)
    {
        if (trend != TrendName.None)
            new TrendQuality
            {
                trend = trend,
                qualityLevel = TrendData.GetRandomQuality(2, 5),
                duration = 1,
            }.ApplyQuality();
    }
}
