/*
 * Opens the item screens for tests, each with just enough data to show something. The two stores
 * share ShowCatalogue, while the cooking screen needs goods handed out first.
 */
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Tests;

public static partial class ScreenOpeners
{
    public static void GameStateUIStore(TestGame game) => ShowCatalogue(game, ItemStates.Store, "Mercado");

    public static void GameStateUIOnlineStore(TestGame game) => ShowCatalogue(game, ItemStates.OnlineStore, "OnlineParts");

    public static void GameStateUIContextualMenu(TestGame game)
    {
        // This menu is opened by an action on an object, whose workbench component gives it
        // something to offer.
        var corner = new SceneObject("Corner");
        corner.Add<ItemActionWorkbenchFashion>();
        corner.Add<InteractiveContextualMenu>().ExecuteAction();
    }

    public static void GameStateCookingSelectIngredients(TestGame game)
    {
        game.Give("item_cookbook_reme");
        game.Give("item_ingredient_fish", InventorySpace.WorkbenchCooking);
        game.Give("item_ingredient_egg", InventorySpace.WorkbenchCooking);
        GameStateManager.get.ChangeGameState(ItemStates.Cooking);
    }

    static void ShowCatalogue(TestGame game, StateName state, string catalogue)
    {
        // The catalogue must be in place before the state changes, as the store opens with it.
        UIStoreData.Of(state).Catalogue = game.Assets.Load<StoreCatalogue>(catalogue);
        GameStateManager.get.ChangeGameState(state);
    }
}
