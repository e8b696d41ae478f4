namespace Clipcaster.Game.Trends;

public sealed partial class TrendData
{
    /// <summary>Today's popularity from 0 to 5, or -1 while the trend has none.</summary>
    /// <remarks>Not built yet: it answers as in a new game.</remarks>
    public int GetPopularity(bool includeCombined = true) => -1;

    /// <summary>Moves the trend's popularity on to this day.</summary>
    /// <remarks>Not built yet: it answers as in a new game.</remarks>
    public void UpdateDailyCurve(int day, bool isFirstTime) { }

    /// <summary>The trend's name as a tag: without blanks, and beyond recognition while hackers are about.</summary>
    public string GetTrendLiteral() =>
        DataManager.get.OrNull()?.hackerEffects.currentHackerEffect == HackerEffect.HackedTrends
            ? "H4CK3D"
            : LocaleManager.getLiteral(literal).Replace(" ", "");

    /// <summary>The present state of the trend; null while it has none.</summary>
    public TrendVariation? GetVariation() => DataManager.get.OrNull()?.db.TrendVariation.First(row => row.trend == trend);

    /// <summary>Whether it is paired with another trend today.</summary>
    public bool HasCombo() => GetVariation() is { combo_trend: not TrendName.None };

    /// <summary>Whether somebody posted about it.</summary>
    /// <remarks>Not built yet: it answers as in a new game.</remarks>
    public bool HasPost() => false;

    /// <summary>Locale key of the group it belongs to.</summary>
    public string GetCategoryName() => "_common_trend_category_" + type.ToString().ToLowerInvariant();
}
