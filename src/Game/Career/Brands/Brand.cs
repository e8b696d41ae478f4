using Clipcaster.Game.Items;

namespace Clipcaster.Game.Career;

/// <summary>A brand that makes items and offers deals.</summary>
public sealed class Brand : DAOData<BrandID>
{
    public string brand_name { get; init; } = "";
    public InventoryItemType type { get; init; }
    public int tier { get; init; }
}

public sealed class BrandDAO(DAO db) : DAOTable<Brand, BrandID>(db, isReadOnly: true);
