/*
 * Keeps the names of the game states for eating, cooking, shopping, dressing and the like in one
 * place, so that callers share a StateName instead of repeating its text. The compiler does not
 * check these texts, so a misspelt one still builds.
 */
namespace Clipcaster.Game.Items;

/// <summary>The game states that things lead to.</summary>
public static class ItemStates
{
    public static readonly StateName Eat = new("GameStatePlayAnimEat");
    public static readonly StateName Drink = new("GameStatePlayAnimDrink");
    public static readonly StateName ContextualMenu = new("GameStateUIContextualMenu");
    public static readonly StateName InventoryCooking = new("GameStateUIInventoryCooking");
    public static readonly StateName InventoryPC = new("GameStateUIInventoryPC");
    public static readonly StateName InventoryFashion = new("GameStateUIInventoryFashion");
    public static readonly StateName Cooking = new("GameStateCookingSelectIngredients");
    public static readonly StateName Store = new("GameStateUIStore");
    public static readonly StateName OnlineStore = new("GameStateUIOnlineStore");
    public static readonly StateName Dresser = new("GameStateUIDresser");
    public static readonly StateName Skills = new("GameStateUISkills");
    /// <summary>
    /// Field and text can differ, as here and in ShopApp, so search for both when tracing a state.
    /// </summary>
    public static readonly StateName Bag = new("GameStateUIInventory");
    public static readonly StateName ShopApp = new("GameStateUIOnlineStoreSelection");
    public static readonly StateName HairDresser = new("GameStateUIHairDresser");
}
