using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Career;

/// <summary>Improves the videos of its node's screenplay. A bonus on trends also says on which.</summary>
public sealed class ScreenplayEffectData : BaseUnlockEffectData
{
    /// <summary>Whether the bonus counts for all trends that a photo can capture.</summary>
    [Authored]
    bool useCapturedTrends;

    [Authored]
    List<TrendType> trnedType = [];

    [Authored]
    List<TrendSubType> trendSubType = [];

    public bool Concerns(TrendName trend) =>
        DataManager.get.db.TrendData.GetByTrend(trend) is { } row
        && (useCapturedTrends ? row.capturable : trnedType.Contains(row.type) || trendSubType.Contains(row.sub_type));
}

/// <summary>Takes of one screenplay never get fewer stars than this.</summary>
public sealed class ScreenplayMinStarsEffectData : BaseUnlockEffectData
{
    [Authored]
    Screenplay screenplayName = null!;

    public override bool Concerns(DataAsset? target, DataAsset? asked) => asked?.Name == screenplayName.Name;
}

/// <summary>Recordings and streams begun at the workbench need only this share of each goal.</summary>
public sealed class WorkbenchEffectData : BaseUnlockEffectData
{
    [Authored]
    StateName gameStateCapturable = new(),
        gameStateStremable = new();

    public override bool Concerns(DataAsset? target, DataAsset? asked) =>
        asked != null && (asked.Name == gameStateCapturable || asked.Name == gameStateStremable);
}

/// <summary>The editing bench is done sooner.</summary>
public sealed class TimeReductionEffectData : BaseUnlockEffectData;

/// <summary>The audio bench gives more stars.</summary>
public sealed class ExtraStarsAudioEffectData : BaseUnlockEffectData;

/// <summary>Puts things on sale.</summary>
public sealed class UnlockItemsEffectData : BaseUnlockEffectData
{
    [Authored]
    public List<ItemID> unlockItems { get; private set; } = [];

    /// <summary>By their names, since a shop must still sell them.</summary>
    [Provides]
    IEnumerable<string> OnSale => unlockItems.Select(item => item.ToString());

    public override string Description => LocaleManager.getLiteral("_skills_on_sale", string.Join(", ", unlockItems.Select(item => item.Locale)));

    public override void Apply(DataAsset? target, bool isOwned)
    {
        if (isOwned)
            unlockItems.ForEach(item => DataManager.get.db.UnlockedItems.Unlock(item.ToString()));
    }
}
