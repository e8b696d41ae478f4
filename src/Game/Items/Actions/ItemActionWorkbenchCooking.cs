namespace Clipcaster.Game.Items;

/// <summary>The kitchen. Cooking begins at its shelves.</summary>
public sealed class ItemActionWorkbenchCooking : ItemActions
{
    public void ShowStorage() => GameStateManager.get.ChangeGameState(ItemStates.InventoryCooking);
}
