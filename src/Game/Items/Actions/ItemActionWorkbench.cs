namespace Clipcaster.Game.Items;

/// <summary>What the hints at a workbench do. Content binds them; there is no menu.</summary>
public class ItemActionWorkbench : ItemActions
{
    [Authored]
    StateName DestinationCaptureState = new();

    [Authored]
    StateName DestinationStreamState = new();

    [Authored]
    StateName DestinationStorage = new();

    /// <summary>Two kinds of things that the workbench keeps, and where.</summary>
    [Authored]
    InventoryItemType equippedItemTypeStore1,
        equippedItemTypeStore2;

    [Authored]
    InventorySpace spaceForEquippedItemStore1,
        spaceForEquippedItemStore2;

    public void StartVODCapture() => Begin(DestinationCaptureState);

    public void StartStreaming() => Begin(DestinationStreamState);

    public void ShowStorage() => GameStateManager.get.ChangeGameState(DestinationStorage);

    /// <summary>Puts away what the player holds, if it belongs here.</summary>
    public void StoreEquippedItem() =>
        Belongings.StoreHeldItem(type =>
            type == equippedItemTypeStore1 ? spaceForEquippedItemStore1
            : type == equippedItemTypeStore2 ? spaceForEquippedItemStore2
            : null
        );

    /// <summary>Starts a state with the item that the player has brought, such as a console.</summary>
    void Begin(StateName state)
    {
        StoreEquippedItem();
        GameStateManager.get.ChangeGameState(state);
    }
}
