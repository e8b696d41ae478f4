using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Items;

/// <summary>One thing that a recipe asks for, known by its trend.</summary>
public sealed class Ingredient
{
    public const float VALID_SCORE = 0.5f;
    public const float MAX_SCORE = 1;

    [Authored]
    public TrendName idealTrend { get; init; }

    /// <summary>A trend that counts half; fully if the ingredient names no ideal trend.</summary>
    [Authored]
    public TrendName validTrend { get; init; }

    public string NameLocale =>
        LocaleManager.getLiteral(DataManager.get.db.TrendData.GetByTrend(idealTrend != TrendName.None ? idealTrend : validTrend)?.literal);

    public float GetScore(TrendName trend) =>
        trend == TrendName.None ? 0
        : trend == idealTrend ? MAX_SCORE
        : trend != validTrend ? 0
        : idealTrend == TrendName.None ? MAX_SCORE
        : VALID_SCORE;

    /// <summary>An item counts by the best of its trends.</summary>
    public float GetScore(CookingItem item) => item.Item.Trends.Select(GetScore).DefaultIfEmpty().Max();
}
