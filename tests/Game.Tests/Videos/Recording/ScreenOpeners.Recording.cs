/*
 * Stocks the workbench with one console and two video games, then changes to the game-selection
 * state. The items go in before the state change, so they are already there when the selection
 * screen opens.
 */
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Tests;

public static partial class ScreenOpeners
{
    /// <summary>A console with a game, and a game for a console that is missing.</summary>
    public static void StockGames()
    {
        var inventory = DataManager.get.inventory;
        inventory.AddItem(Inventory.LoadItemPrefab("item_console_alari_01"), 1, InventorySpace.WorkbenchConsole);
        inventory.AddItem(Inventory.LoadItemPrefab("item_videogame_madducks_01"), 1, InventorySpace.WorkbenchGaming);
        inventory.AddItem(Inventory.LoadItemPrefab("item_videogame_redabyss_01"), 1, InventorySpace.WorkbenchGaming);
    }

    public static void GameStateUIGameSelection(TestGame game)
    {
        StockGames();
        GameStateManager.get.ChangeGameState(nameof(GameStateUIGameSelection));
    }
}
