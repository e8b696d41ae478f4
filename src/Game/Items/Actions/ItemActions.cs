namespace Clipcaster.Game.Items;

/// <summary>Something the player can do with an item.</summary>
public abstract class ItemActions : Component
{
    public Item? Item => Get<Item>();

    /// <summary>The entry on the screen that the actions are about.</summary>
    public UIInventoryItem? invItem { get; set; }
    public List<ContextualMenuAction> ContextualMenuActions { get; } = [];

    /// <summary>Finds anew what can be done now.</summary>
    public virtual void LoadActions() => ContextualMenuActions.Clear();
}
