using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.House;

/// <summary>A piece of furniture and its place on the grid.</summary>
public sealed class StartupFurniture
{
    [Authored]
    public int x;

    [Authored]
    public int y;

    [Authored]
    public int rotation;

    /// <summary>Number of the colour variant.</summary>
    [Authored]
    public int variant;

    [Authored, Provides]
    public ItemID? item;

    /// <summary>A row for it that is not in the table.</summary>
    public Inventory CreateInventory() =>
        new()
        {
            id_item = item?.ToString() ?? "",
            amount = 1,
            x = x,
            y = y,
            rotation = rotation,
            skin_variant = variant,
        };
}

/// <summary>What a first home is furnished with.</summary>
public sealed class StartupSet : DataAsset
{
    [Authored]
    public StartupFurniture[] pieces = [];
}

public sealed class StartupSets
{
    [Authored]
    public StartupSet[] startupSets = [];
}

/// <summary>What a housemate brings along.</summary>
public sealed class CompanionFurnitures
{
    [Authored]
    public ClipcasterID companion;

    [Authored]
    public StartupFurniture[] furnituresMate = [];

    [Authored]
    public StartupFurniture[] furnituresMarried = [];

    [Authored]
    public StartupFurniture[] furnitures = [];
}
