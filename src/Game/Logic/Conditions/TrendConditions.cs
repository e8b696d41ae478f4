using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Logic;

/// <summary>Whether the player has caught any trend today.</summary>
public sealed class HasCapturedTrendsCondition : ConditionNode
{
    readonly SentencePort hasTrends = new(),
        noHasTrends = new();

    protected override SentencePort Choose() => Data.trends.DailyTrends.Count > 0 ? hasTrends : noHasTrends;
}

public sealed class TrendInATrendListCondition : ConditionNode
{
    readonly SentencePort match = new(),
        noMatch = new();

    readonly InPort<List<TrendName>> trends = new();
    readonly InPort<TrendName> requiredTrend = new();

    protected override SentencePort Choose() => trends.Value?.Contains(requiredTrend.Value) == true ? match : noMatch;
}

/// <summary>Counts how many of some trends are among the required ones: all, some or none.</summary>
public abstract class TrendCountCondition : ConditionNode
{
    readonly SentencePort allTrends = new(),
        oneTrend = new(),
        noTrends = new();

    readonly InPort<List<TrendName>> trends = new();

    protected abstract List<TrendName> Required { get; }

    protected sealed override SentencePort Choose()
    {
        var required = Required;
        int matches = trends.Value?.Count(required.Contains) ?? 0;
        return matches == 0 ? noTrends
            : matches < required.Count ? oneTrend
            : allTrends;
    }
}

/// <summary>Each link gives one of the required trends.</summary>
public sealed class TrendListCondition : TrendCountCondition
{
    readonly InPort<TrendName> requiredTags = new();

    protected override List<TrendName> Required => requiredTags.All;
}

public sealed class TrendsListCondition : TrendCountCondition
{
    readonly InPort<List<TrendName>> requiredTrends = new();

    protected override List<TrendName> Required => requiredTrends.Value ?? [];
}

public sealed class TrendsCondition : ConditionNode
{
    readonly SentencePort bothTrends = new(),
        oneTrend = new(),
        noTrends = new();

    readonly InPort<TrendName> trend1 = new(),
        trend2 = new();

    readonly InPort<List<TrendName>> tags = new();

    protected override SentencePort Choose() =>
        new[] { trend1.Value, trend2.Value }.Count(trend => trend != TrendName.None && tags.Value?.Contains(trend) == true) switch
        {
            0 => noTrends,
            1 => oneTrend,
            _ => bothTrends,
        };
}

public sealed class TrendQualityCondition : TrueFalseCondition
{
    readonly InPort<TrendName> trend = new();

    [Authored]
    TrendPopularity requiredPopularity;

    protected override bool IsTrue => Reaches(trend.Value, requiredPopularity);

    /// <summary>Popularity levels of a trend start at 0, the values of <see cref="TrendPopularity"/> at 1.</summary>
    internal static bool Reaches(TrendName trend, TrendPopularity grade) => Data.db.TrendData.GetByTrend(trend)?.GetPopularity() >= (int)grade - 1;
}

/// <summary>Whether enough of some trends are so popular.</summary>
public sealed class TrendsQualityCondition : ConditionNode
{
    readonly SentencePort siTrends = new(),
        noTrends = new();

    readonly InPort<List<TrendName>> tags = new();

    [Authored]
    TrendPopularity requiredPopularity;

    [Authored]
    int numMatches = 1;

    protected override SentencePort Choose() =>
        (tags.Value ?? []).Count(trend => TrendQualityCondition.Reaches(trend, requiredPopularity)) < numMatches ? noTrends : siTrends;
}

/// <summary>Whether one of some trends is of a sub type.</summary>
public sealed class TrendsSubsTypeCondition : ConditionNode
{
    readonly SentencePort siTrends = new(),
        noTrends = new();

    readonly InPort<List<TrendName>> tags = new();

    [Authored]
    TrendSubType trendSubstype;

    /// <summary>Leaves out those that the player has posted today.</summary>
    [Authored]
    bool OnlyNotUsedInPosts;

    /// <summary>The first of that sub type, posted or not.</summary>
    [Output]
    TrendName? trend => Data.db.TrendData.FirstOfSubType(tags.Value, trendSubstype);

    protected override SentencePort Choose()
    {
        var counted = tags.Value?.Where(tag => !OnlyNotUsedInPosts || !Data.trends.IsUsedTrendToday(tag));
        return Data.db.TrendData.FirstOfSubType(counted, trendSubstype) == null ? noTrends : siTrends;
    }
}
