using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.House;

/// <summary>The levels of the player's house, and the furniture that comes with a home or a housemate.</summary>
public sealed partial class HouseDataManager
{
    [Authored]
    StartupSets startupSetsCenter = new();

    [Authored]
    StartupSets startupSetsPort = new();

    [Authored]
    StartupSets startupSetsCityhall = new();

    [Authored]
    CompanionFurnitures[] companionFurnitures = [];

    /// <summary>The furniture of housemates who have no entry of their own.</summary>
    [Authored]
    CompanionFurnitures defCompanionFurnitures = null!;

    [Authored]
    int priceChangeHomeLocation;

    public int PriceHomeLocation => priceChangeHomeLocation;

    public int GetNumWorkbenches() => GetHomeActiveReq()?.numWorkbenches ?? 0;

    /// <summary>Whether the home has room for one more workbench. The storage chest doesn't count, since nothing else opens the home's storage.</summary>
    public bool HasPlaceForWorkbench() =>
        DataManager
            .get.inventory.GetInventoryByType(InventorySpace.HomeSpace, InventoryItemType.Workbench)
            .Count(row => DataManager.get.db.ItemData.GetByID(row.id_item)?.sub_type != FurnitureItemType.WorkbenchChest) < GetNumWorkbenches();

    /// <summary>Draws one of the sets of first furniture that the town has.</summary>
    public StartupFurniture[] GetStartupFurniture(Town currentTown)
    {
        StartupSet[] sets = currentTown switch
        {
            Town.Center => startupSetsCenter.startupSets,
            Town.Port => startupSetsPort.startupSets,
            Town.CityHall => startupSetsCityhall.startupSets,
            _ => [],
        };
        return sets.Length == 0 ? [] : GameHost.Current.Random.Pick(sets).pieces;
    }

    public CompanionFurnitures? GetCompanionFurnitures(ClipcasterID clipcasterID) =>
        clipcasterID == ClipcasterID.None ? null : companionFurnitures.FirstOrDefault(entry => entry.companion == clipcasterID) ?? defCompanionFurnitures;

    HouseRequeriments? Find(HouseLevel level) => houseRequeriments.FirstOrDefault(requirement => requirement.level == level);
}
