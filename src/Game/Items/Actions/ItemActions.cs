using Clipcaster.Engine.Input;

namespace Clipcaster.Game.Items;

/// <summary>What the player can do with a thing, as entries of its menu. The first entry is what one usually does.</summary>
public abstract class ItemActions : Component
{
    /// <summary>The entries of the thing itself stand before those of the screen: a bun is eaten more often than carried about.</summary>
    protected const int OwnOrder = 0;

    public Item? Item => Get<Item>();

    /// <summary>The row that the actions are about.</summary>
    public Inventory? inv { get; set; }

    public List<ContextualMenuAction> ContextualMenuActions { get; private set; } = [];

    protected static InventoryManager Belongings => DataManager.get.inventory;

    /// <summary>The item's row that an action uses up: the one of the menu, or else the one in the bag.</summary>
    protected Inventory? Source =>
        Item is not { } item ? null
        : inv is { amount: > 0 } row && row.id_item == item.id.ToString() ? row
        : Belongings.GetItemInventory(item.id, InventorySpace.Bag);

    /// <summary>Finds anew what can be done now.</summary>
    public void LoadActions()
    {
        ContextualMenuActions = [];
        LoadActionsImpl();
    }

    protected virtual void LoadActionsImpl() { }

    protected void Offer(string label, Action action, int sortOrder = OwnOrder, InputAction? input = null) =>
        ContextualMenuActions.Add(
            new ContextualMenuAction
            {
                Label_Key = label,
                ActionFunc = action,
                SortOrder = sortOrder,
                Input = input,
            }
        );
}
