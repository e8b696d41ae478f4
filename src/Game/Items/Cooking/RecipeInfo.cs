using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Items;

/// <summary>What would come of the chosen ingredients.</summary>
/// <param name="leftOver">Those that the recipe has no use for. They still give their energy and their trend.</param>
public sealed class RecipeInfo(
    IReadOnlyList<CookingItem> chosen,
    Recipe? recipe = null,
    CookingStyleItem? style = null,
    List<CookingItem>? leftOver = null,
    float score = 0
)
{
    public const int MAX_TREND_NAMES = 5;

    public Recipe? recipe { get; } = recipe;
    public CookingStyleItem? cookingStyle { get; } = style;
    public IReadOnlyList<CookingItem> cookingItems { get; } = [.. chosen];
    public float adequacyScore { get; } = score;

    /// <summary>How well the ingredients fit the recipe, from 0 to 1.</summary>
    public float adequacyPercent => recipe == null ? 0 : adequacyScore / recipe.ingredients.Count;

    public int energy => cookingItems.Sum(item => item.value);

    public List<TrendName> GetRecipeTrends()
    {
        List<TrendName> trends = [.. recipe?.TrendNames ?? []];
        foreach (var item in leftOver ?? cookingItems)
            if (trends.Count < MAX_TREND_NAMES && item.Item.Trends is [var first, ..] && !trends.Contains(first))
                trends.Add(first);
        return trends;
    }

    /// <summary>The name of the recipe, or else one made of the first ingredient and the default dish.</summary>
    public string GetName(ItemID defaultDish)
    {
        string name =
            recipe?.name.locale
            ?? (cookingItems is [var first, ..] ? LocaleManager.getLiteral("_ui_cooking_improvised", first.Item.id.Locale, defaultDish.Locale) : "");
        // The name is stored in a table, where a tab or line end would end the cell.
        return string.Concat(name.Where(letter => !char.IsControl(letter)));
    }
}
