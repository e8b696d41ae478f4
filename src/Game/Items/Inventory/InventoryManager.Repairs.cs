namespace Clipcaster.Game.Items;

/// <summary>Puts right what older saves and lost workbenches leave behind.</summary>
public sealed partial class InventoryManager
{
    const int MaxStorageLevel = 5;

    /// <summary>When a game is loaded or begun.</summary>
    public void Init()
    {
        FixBrokenWorkbenchParts();
        CheckDuplicatedFurnitures();
        UpdateRenderPoints();
    }

    /// <summary>
    /// Parts stay with their workbench. Those whose workbench is gone go to the first of the right kind; no workbench
    /// keeps the same part twice, and one part of each kind is in use.
    /// </summary>
    public void FixBrokenWorkbenchParts()
    {
        foreach (var bench in Rows.All(row => row.type == InventoryItemType.Workbench && row.amount >= 1).OrderBy(row => row.space != InventorySpace.HomeSpace))
        {
            if (GetPartType(GetFurnitureType(bench)) is not { } partType)
                continue;
            var parts = new Dictionary<string, Inventory>();
            foreach (var part in Rows.GetInventory(InventorySpace.HomeSpace).OrderBy(row => row.Place))
            {
                if (GetFurnitureType(part) != partType || (part.parent_id != bench.id && IsWorkbench(part.parent_id)))
                    continue;
                if (parts.Remove(part.id_item, out var twin))
                    Rows.RemoveInv(twin, new ItemID(twin.id_item), 1);
                parts.Add(part.id_item, part);
                part.parent_id = bench.id;
            }
            foreach (var kind in parts.Values.GroupBy(part => part.type))
                if (!kind.Any(part => part.equiped))
                    kind.Last().equiped = true;
        }
    }

    /// <summary>Shelves beside a workbench enlarge its storage, each of them once.</summary>
    public void CheckDuplicatedFurnitures()
    {
        foreach (var bench in Rows.All(row => row.type == InventoryItemType.Workbench))
            switch (GetFurnitureType(bench))
            {
                case FurnitureItemType.WorkbenchGaming:
                    CountShelves(bench, InventoryItemType.StorageSpaceConsoles, WorkbenchParamKey.ConsoleStorageSpace);
                    CountShelves(bench, InventoryItemType.StorageSpaceGames, WorkbenchParamKey.GamingStorageSpace);
                    break;
                case FurnitureItemType.WorkbenchPC:
                    CountShelves(bench, InventoryItemType.StorageSpaceComputer, WorkbenchParamKey.ComputerStorageSpace);
                    break;
            }
    }

    /// <summary>What the home is furnished from.</summary>
    [Authored]
    public StoreCatalogue? catalogueHosingDecoration;

    /// <summary>Furniture that this catalogue sells waits with the furniture not placed, and takes up no slot. Needs the clock.</summary>
    public void CheckFurniture()
    {
        if (catalogueHosingDecoration == null)
            return;
        var offered = StoreCatalogue
            .LoadItemDatasOfCtalogue(catalogueHosingDecoration, TimeManager.get.Time)
            .Where(item => IsItemInCatalogue(item.unlock, item.sub_type))
            .Select(item => item.id)
            .ToHashSet();
        foreach (var row in GetInventory(InventorySpace.Storage).Concat(GetInventory(InventorySpace.Bag)).Where(row => offered.Contains(row.id_item)))
            Move(row, InventorySpace.FurnitureUnused, false);
    }

    static void CountShelves(Inventory bench, InventoryItemType type, WorkbenchParamKey parameter)
    {
        var kept = new HashSet<string>();
        foreach (var shelf in Rows.GetInventoryByType(InventorySpace.HomeSpace, [type]))
            if (shelf.id_item != "" && kept.Add(shelf.id_item))
                shelf.parent_id = bench.id;
            else
                Rows.Delete(shelf);
        Db.WorkbenchConfig.SetConfigValue(parameter, Math.Clamp(kept.Count, 1, MaxStorageLevel), only_if_better: true);
    }

    static bool IsWorkbench(int row) => Rows.GetByID(row) is { type: InventoryItemType.Workbench, amount: >= 1 };

    static FurnitureItemType GetFurnitureType(Inventory row) => Db.ItemData.GetByID(row.id_item)?.sub_type ?? FurnitureItemType.None;

    /// <summary>The kind of furniture that the parts of a workbench are.</summary>
    public static FurnitureItemType? GetPartType(FurnitureItemType bench) =>
        bench switch
        {
            FurnitureItemType.WorkbenchGaming => FurnitureItemType.WorkbenchGamingPart,
            FurnitureItemType.WorkbenchComputer => FurnitureItemType.WorkbenchComputerPart,
            FurnitureItemType.WorkbenchCooking => FurnitureItemType.WorkbenchCookingPart,
            FurnitureItemType.WorkbenchFashion => FurnitureItemType.WorkbenchFashionPart,
            FurnitureItemType.WorkbenchPC => FurnitureItemType.WorkbenchPCPart,
            FurnitureItemType.WorkbenchBed => FurnitureItemType.WorkbenchBedPart,
            FurnitureItemType.WorkbenchUnboxing => FurnitureItemType.WorkbenchUnboxingPart,
            FurnitureItemType.WorkbenchPostpoAudio => FurnitureItemType.WorkbenchPostpoAudioPart,
            FurnitureItemType.WorkbenchPostpoEdit => FurnitureItemType.WorkbenchPostpoEditPart,
            FurnitureItemType.WorkbenchChest => FurnitureItemType.WorkbenchChestPart,
            _ => null,
        };
}
