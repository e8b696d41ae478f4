using Clipcaster.Game.Trends;

namespace Clipcaster.Game.World;

/// <summary>Whether a trend is popular at all. One that the table does not know counts as popular.</summary>
public sealed class CustomConditionTrendActive : CustomCondition
{
    [Authored]
    TrendName trendActive;

    public override bool IsValid(object[] context) => DataManager.get.db.TrendData.GetByTrend(trendActive) is not { } row || row.GetPopularity() > 0;
}

/// <summary>Whether one of some trends is popular.</summary>
public sealed class CustomConditionMultiTrendActive : CustomCondition
{
    [Authored]
    List<TrendName> trendsActive = [];

    public override bool IsValid(object[] context) => trendsActive.Exists(trend => DataManager.get.db.TrendData.GetByTrend(trend)?.GetPopularity() > 0);
}
