namespace Clipcaster.Game.Items;

/// <summary>What the player must own before this item is of any use, such as the console of a game.</summary>
public sealed class ItemRequeriments : KeyItem
{
    static readonly InventorySpace[] ownSpaces =
    [
        InventorySpace.Bag,
        InventorySpace.HomeSpace,
        InventorySpace.Ordered,
        InventorySpace.Storage,
        InventorySpace.FurnitureUnused,
        InventorySpace.WorkbenchConsole,
    ];

    [Authored]
    public List<ItemID> requiredItems { get; private set; } = [];

    /// <summary>Whether the player has them, be it still in a box or on show at home.</summary>
    public bool AreOwned => HasRequiredItemsInAnySpace(ownSpaces);

    public bool HasRequiredItems(InventorySpace inventorySpace) => requiredItems.TrueForAll(id => DataManager.get.inventory.HasItem(id, inventorySpace));

    /// <summary>Whether one of the spaces holds all of them. Without any space to look in, it does.</summary>
    public bool HasRequiredItemsInAnySpace(params InventorySpace[] spaces) => spaces.Length == 0 || spaces.Any(HasRequiredItems);

    public bool HasItemAsRequired(ItemID item) => requiredItems.Contains(item);

    /// <summary>What an item of the catalogue requires.</summary>
    public static List<ItemID> Of(ItemID id)
    {
        if (Inventory.LoadItemPrefab(id) is not { } item)
            return [];
        List<ItemID> required = [.. item.Get<ItemRequeriments>()?.requiredItems ?? []];
        Inventory.ReleaseItemPrefab(item);
        return required;
    }
}
