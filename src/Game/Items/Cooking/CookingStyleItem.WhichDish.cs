namespace Clipcaster.Game.Items;

/// <summary>A cookbook. Its recipes count while it is in the bag. The recipes are in "Items/Books.xml".</summary>
public sealed class CookingStyleItem : Component
{
    [Authored]
    public List<Recipe> recipes { get; private set; } = [];

    public Item Item => Get<Item>()!;

    /// <summary>The best of <paramref name="current"/> and this book: the recipe with most ingredients, then the one that fits best, then the first.</summary>
    public RecipeInfo FindRecipe(IReadOnlyList<CookingItem> items, RecipeInfo current)
    {
        foreach (var recipe in recipes)
        {
            List<CookingItem> left = [.. items];
            float score = recipe.EvaluateIngredients(left);
            if (score > 0 && (recipe.ingredients.Count, score).CompareTo((current.recipe?.ingredients.Count ?? 0, current.adequacyScore)) > 0)
                current = new RecipeInfo(items, recipe, this, left, score);
        }
        return current;
    }
}
