using Clipcaster.Engine.Assets;
using Clipcaster.Game.Core;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.House;

/// <summary>A piece of furniture and its place on the grid.</summary>
public sealed class StartupFurniture
{
    [Authored] public int x;
    [Authored] public int y;
    [Authored] public int rotation;

    /// <summary>Number of the colour variant.</summary>
    [Authored] public int variant;
    [Authored] public ItemID? item;
}

public sealed class StartupSet
{
    [Authored] public StartupFurniture[] startupFurniture = [];
}

public sealed class StartupSets
{
    [Authored] public StartupSet[] startupSets = [];
}

/// <summary>What a housemate brings along.</summary>
public sealed class CompanionFurnitures
{
    [Authored] public ClipcasterID companion;
    [Authored] public StartupFurniture[] furnituresMate = [];
    [Authored] public StartupFurniture[] furnituresMarried = [];
    [Authored] public StartupFurniture[] furnitures = [];
}
