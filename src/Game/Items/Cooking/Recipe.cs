using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Items;

/// <summary>What goes into a dish, and what comes out.</summary>
public sealed class Recipe
{
    [Authored]
    public LocaleKey name { get; init; } = new();

    /// <summary>The food that the dish is like; none for the kitchen's default.</summary>
    [Authored, Provides]
    public ItemID foodResult { get; init; } = new();

    /// <summary>Trends that the dish has besides those of <see cref="foodResult"/>.</summary>
    [Authored]
    public List<TrendName> TrendNames { get; init; } = [];

    [Authored]
    public List<Ingredient> ingredients { get; init; } = [];

    public string IngredientNames => string.Join(" + ", ingredients.Select(ingredient => ingredient.NameLocale));

    /// <summary>How well the items fit, at most 1 for each ingredient; 0 when one is missing. Those that were used leave the list.</summary>
    public float EvaluateIngredients(List<CookingItem> items)
    {
        float total = 0;
        foreach (var ingredient in ingredients)
        {
            if (items.MaxBy(ingredient.GetScore) is not { } best || ingredient.GetScore(best) <= 0)
                return 0;
            total += ingredient.GetScore(best);
            items.Remove(best);
        }
        return total;
    }
}
