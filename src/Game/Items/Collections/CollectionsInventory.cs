namespace Clipcaster.Game.Items;

/// <summary>A collection the player has completed.</summary>
public sealed class CollectionsInventory : DAOData<int>
{
    public ItemCollection collection { get; set; }
}
