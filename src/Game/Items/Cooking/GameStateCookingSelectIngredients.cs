using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Items;

/// <summary>
/// Choosing what goes into the pot. Chosen units lie in a space of their own, and go back to the pantry unless they are cooked.
/// </summary>
public sealed class GameStateCookingSelectIngredients : GameStateUIGeneric
{
    public const int MAX_INGREDIENTS = 6;

    const InventorySpace Pantry = InventorySpace.WorkbenchCooking;
    const InventorySpace Pot = InventorySpace.CurrentRecipe;

    readonly List<CookingItem> chosen = [];

    /// <summary>Rows come and go while the player chooses, so the state keeps their items loaded itself.</summary>
    readonly List<Item> loaded = [];

    /// <summary>The dish made of ingredients that fit no recipe.</summary>
    [Authored, Provides]
    public ItemID DefFoodResult { get; private set; } = new();

    /// <summary>One entry for each chosen unit, in the order chosen.</summary>
    public IReadOnlyList<CookingItem> ingSelected => chosen;

    /// <summary>What the pantry held on entering, each kind once.</summary>
    public IReadOnlyList<CookingItem> Ingredients { get; private set; } = [];
    public IReadOnlyList<CookingStyleItem> cookingStylesAvailable { get; private set; } = [];
    public RecipeInfo RecipeSelected { get; private set; } = new([]);

    /// <summary>The food that the dish would be like.</summary>
    public ItemID Result => RecipeSelected.recipe?.foodResult is { val.Length: > 0 } food ? food : DefFoodResult;

    /// <summary>The dish that was cooked last, in the bag.</summary>
    public Inventory? Dish { get; private set; }

    static InventoryManager Belongings => DataManager.get.inventory;

    public override void OnEnterImpl()
    {
        Ingredients = Load<CookingItem>(Belongings.GetInventoryByType(Pantry, InventoryItemType.Ingredient, InventoryItemType.Food));
        cookingStylesAvailable = Load<CookingStyleItem>(Belongings.GetInventoryByType(InventorySpace.Bag, InventoryItemType.Recipe));
        UpdateRecipeInfo();
        base.OnEnterImpl();
    }

    public override void OnExitImpl()
    {
        foreach (var item in chosen)
            Shift(item, Pot, Pantry);
        chosen.Clear();
        loaded.ForEach(Inventory.ReleaseItemPrefab);
        loaded.Clear();
        base.OnExitImpl();
    }

    /// <summary>How many of an ingredient are still in the pantry.</summary>
    public static int UnitsLeft(CookingItem item) =>
        Belongings.GetInventory(Pantry).Where(row => row.id_item == item.Item.id.ToString()).Sum(row => row.amount);

    public bool AddIngredient(CookingItem item)
    {
        if (chosen.Count >= MAX_INGREDIENTS || !Shift(item, Pantry, Pot))
            return false;
        chosen.Add(item);
        UpdateRecipeInfo();
        return true;
    }

    public bool RemoveIngredient(CookingItem item)
    {
        if (!Shift(item, Pot, Pantry))
            return false;
        chosen.Remove(item);
        UpdateRecipeInfo();
        return true;
    }

    /// <summary>Turns the chosen units into a dish in the bag. They are used up only once the dish is there.</summary>
    public bool CreateRecipe()
    {
        var db = DataManager.get.db;
        if (chosen.Count == 0)
            return false;
        if (db.Inventory.SpaceIsFull(InventorySpace.Bag))
        {
            NotificationManager.get.AddError("_error_inventory_full");
            return false;
        }
        var food = Keep(Result.ToString())?.Get<ItemActionFood>();
        var ownTrends = RecipeSelected.GetRecipeTrends().Except(food?.Item?.Trends ?? []).ToList();
        if (db.ItemDynamicData.AddDynItem(food, RecipeSelected.GetName(DefFoodResult), RecipeSelected.energy, ownTrends) is not { } dish)
            return false;
        db.Inventory.AddItem(dish);
        Dish = db.Inventory.GetSlot(dish, InventorySpace.Bag);
        CookingItem[] used = [.. chosen];
        chosen.Clear();
        foreach (var item in used)
            Belongings.RemoveItem(item.Item, Pot, 1, forceDelete: true);
        Belongings.BroadcastNewItemEvent(dish);
        UpdateRecipeInfo();
        return true;
    }

    static bool Shift(CookingItem item, InventorySpace from, InventorySpace to) =>
        Belongings.GetItemInventory(item.Item.id, from) is { } row && Belongings.Move(row, to, false);

    void UpdateRecipeInfo() => RecipeSelected = cookingStylesAvailable.Aggregate(new RecipeInfo(chosen), (best, style) => style.FindRecipe(chosen, best));

    List<T> Load<T>(List<Inventory> rows)
        where T : Component => [.. rows.DistinctBy(row => row.id_item).Select(row => Keep(row.id_item)?.Get<T>()).OfType<T>()];

    Item? Keep(string id)
    {
        var item = Inventory.LoadItemPrefab(id);
        if (item != null)
            loaded.Add(item);
        return item;
    }
}
