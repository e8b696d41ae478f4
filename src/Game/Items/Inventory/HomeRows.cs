using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Items;

/// <summary>The rows of what stands in the home. The row of a workbench's part or shelf names the workbench's as its parent.</summary>
public static class HomeRows
{
    /// <summary>New furniture shows it.</summary>
    [Provides]
    const TrendName FreshlyFurnished = TrendName.NewSetup;

    public const int MaxStorageLevel = 5;

    /// <summary>Labels the parts that a new workbench has, beside the name of its furniture type.</summary>
    const string DefaultPartLabel = "DEFAULT";

    static DAO Db => DataManager.get.db;
    static InventoryDAO Rows => Db.Inventory;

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

    /// <summary>What a new workbench of this kind comes with.</summary>
    public static IEnumerable<ItemData> GetDefaultParts(FurnitureItemType workbench) =>
        GameHost
            .Current.Assets.KeysLabelled(workbench.ToString(), DefaultPartLabel)
            .Select(key => Db.ItemData.GetByID(Inventory.GetIDFromPath(key)!))
            .OfType<ItemData>();

    /// <summary>A row for new furniture; a workbench gets its first parts too.</summary>
    internal static Inventory Add(Item item, int variant, bool isBought)
    {
        var row = NewHomeRow(item.Data);
        (row.skin_variant, row.is_item_bought) = (variant, isBought);
        Rows.Save(row);
        DataManager.get.homeSetupManager.AddItemToHomeSpace(row);
        if (item.itemType == InventoryItemType.Workbench)
            foreach (var part in GetDefaultParts(item.furnitureType))
                // The parts of a workbench that was put away have waited for it.
                if (!Rows.GetRows(part.id).Any(waiting => !IsWorkbench(waiting.parent_id)))
                    AddPart(part, row.id);
        DataManager.get.trends.ShowTrendActivePoint(FreshlyFurnished, false, false);
        return row;
    }

    internal static Inventory AddPart(ItemData part, int workbench)
    {
        var row = NewHomeRow(part);
        row.parent_id = workbench;
        Rows.Save(row);
        return row;
    }

    /// <summary>
    /// Parts stay with their workbench. Those whose workbench is gone go to the first of the right kind; no workbench
    /// keeps the same part twice, and one part of each kind is in use.
    /// </summary>
    internal static void AttachParts()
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
                    Rows.RemoveInv(twin, 1);
                parts.Add(part.id_item, part);
                part.parent_id = bench.id;
            }
            foreach (var kind in parts.Values.GroupBy(part => part.type))
                if (!kind.Any(part => part.equiped))
                    kind.Last().equiped = true;
        }
    }

    /// <summary>Shelves beside a workbench enlarge its storage, each of them once.</summary>
    internal static void CountShelves()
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

    /// <summary>A storage has a level for each of its shelves, and never loses one.</summary>
    internal static void RaiseStorageLevel(WorkbenchParamKey storage, int shelves) =>
        Db.WorkbenchConfig.SetConfigValue(storage, Math.Clamp(shelves, 1, MaxStorageLevel), only_if_better: true);

    static Inventory NewHomeRow(ItemData item) =>
        new()
        {
            id_item = item.id,
            amount = 1,
            position = 1,
            space = InventorySpace.HomeSpace,
            equiped = true,
            level = 1,
            skin_variant = -1,
            type = item.type,
            purchase_state = PurchaseState.Purchased,
            purchase_date = InventoryManager.Now,
        };

    static void CountShelves(Inventory bench, InventoryItemType type, WorkbenchParamKey parameter)
    {
        var kept = new HashSet<string>();
        foreach (var shelf in Rows.GetInventoryByType(InventorySpace.HomeSpace, [type]))
            if (shelf.id_item != "" && kept.Add(shelf.id_item))
                shelf.parent_id = bench.id;
            else
                Rows.Delete(shelf);
        RaiseStorageLevel(parameter, kept.Count);
    }

    static bool IsWorkbench(int row) => Rows.GetByID(row) is { type: InventoryItemType.Workbench, amount: >= 1 };

    static FurnitureItemType GetFurnitureType(Inventory row) => Db.ItemData.GetByID(row.id_item)?.sub_type ?? FurnitureItemType.None;
}
