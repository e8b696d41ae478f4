using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Items;

/// <summary>Puts right what older saves and lost workbenches leave behind.</summary>
public sealed partial class InventoryManager
{
    /// <summary>Repairs the player's things when a game is loaded or begun.</summary>
    public void Init()
    {
        FixBrokenWorkbenchParts();
        CheckDuplicatedFurnitures();
        UpdateRenderPoints();
    }

    /// <inheritdoc cref="HomeRows.AttachParts"/>
    public void FixBrokenWorkbenchParts() => HomeRows.AttachParts();

    /// <inheritdoc cref="HomeRows.CountShelves()"/>
    public void CheckDuplicatedFurnitures() => HomeRows.CountShelves();

    /// <summary>The catalogue from which the player furnishes the home.</summary>
    [Authored]
    public StoreCatalogue catalogueHosingDecoration = null!;

    /// <summary>Furniture that this catalogue sells waits with the furniture not placed, and takes up no slot. Needs the clock.</summary>
    public void CheckFurniture()
    {
        var offered = StoreCatalogue
            .LoadItemDatasOfCtalogue(catalogueHosingDecoration, TimeManager.get.Time)
            .Where(item => IsItemInCatalogue(item.unlock, item.sub_type))
            .Select(item => item.id)
            .ToHashSet();
        foreach (var row in GetInventory(InventorySpace.Storage).Concat(GetInventory(InventorySpace.Bag)).Where(row => offered.Contains(row.id_item)))
        {
            if (row.space == InventorySpace.Bag)
                DroneRemarks.Notice(new LocaleKey { key = "_noticed_furniture_unpacked" });
            Move(row, InventorySpace.FurnitureUnused, false);
        }
    }
}
