using Clipcaster.Game.Data;

namespace Clipcaster.Game.Items.Tables;

/// <summary>A collection the player has completed.</summary>
public sealed class CollectionsInventory : DAOData<int>
{
    public ItemCollection collection { get; set; }
}
