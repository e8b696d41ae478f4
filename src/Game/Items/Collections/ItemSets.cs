/*
 * Describes item sets in a read-only table keyed by string. ItemSetsUnlockedDAO looks a key up
 * here before it stores an unlock, so a set without a row can't be unlocked.
 */
using Clipcaster.Game.World;

namespace Clipcaster.Game.Items;

/// <summary>A set of items sold or unlocked together.</summary>
public sealed class ItemSets : DAOData<string>
{
    public string asset_key { get; init; } = "";
    public UnlockType unlock_type { get; init; }

    [NotNegative]
    public int vexo_tickets_price { get; init; }
    public string name { get; init; } = "";
    public SceneType scene { get; init; }
    public InventoryItemType item_type { get; init; }
    public FurnitureItemType furniture_type { get; init; }
}

public sealed class ItemSetsDAO(DAO db) : DAOTable<ItemSets, string>(db, isReadOnly: true);
