using System.Numerics;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.House;

/// <summary>The life of a piece in the home: it is made from its row, takes its place on the plan, and leaves again.</summary>
/// <param name="pickUp">What lets the player take a toy back into the bag.</param>
sealed class HomeFurniture(SceneObject home, FloorPlan plan, Housemate housemate, MountedParts parts, Template? pickUp)
{
    static readonly ItemID usualWallpaper = new("item_wall_panelled");

    readonly RoomCoverings coverings = new();

    /// <summary>What the player owns of all that stands, lies and hangs here.</summary>
    public IEnumerable<Item> Pieces => Enum.GetValues<HouseLayer>().SelectMany(layer => plan.GetMapAtLayer(layer).furnitures).Except(housemate.Pieces);

    public void Reset()
    {
        coverings.Clear();
        parts.InUse.Clear();
        housemate.RestingPlaces.Clear();
    }

    /// <summary>Makes the furniture of a row; null for wallpaper, floors and what the content lacks.</summary>
    /// <param name="andSetup">Whether it takes its place on the grid.</param>
    public Item? Create(Inventory row, bool andSetup, bool isHousemates = false)
    {
        if (row.LoadItem() is not { } template)
            return null;
        if (template.furnitureType is FurnitureItemType.Wall or FurnitureItemType.Floor)
        {
            coverings.SetWallsOrFloor(plan.GetCurrentRoom(row.x, row.y), template, row);
            return null;
        }
        var item = template.Instantiate(home);
        item.config = row;
        item.Customizer?.ApplyVariant(row.skin_variant);
        if (isHousemates)
            housemate.Pieces.Add(item);
        if (andSetup)
            SetupNewFurniture(item);
        if (item.itemType == InventoryItemType.Workbench && !isHousemates)
        {
            parts.MountAll(item);
            item.Object.GetInChildren<WorkbenchEditProgress>()?.Init(row.id);
        }
        if (item.SetupValidPos)
            Settle(item);
        housemate.CreatePositionAnchorHome(item);
        return item;
    }

    /// <inheritdoc cref="RoomCoverings.Find"/>
    public Inventory? FindCovering(Room room, FurnitureItemType kind) => coverings.Find(room, kind);

    public void PaperBareRooms()
    {
        if (Inventory.LoadItemPrefab(usualWallpaper) is { } wallpaper)
            coverings.PaperBareRooms(plan.Rooms.Select(room => room.room), wallpaper);
    }

    /// <summary>Puts an item at the place of its row, if it may stand there.</summary>
    public bool SetupNewFurniture(Item item)
    {
        var (x, y) = (item.config.x, item.config.y);
        item.SetRotation();
        var layer = plan.LayerFor(item, x, y);
        item.SetupValidPos = plan.CheckValidPosition(item, x, y, layer);
        item.SetPosition(x, y, item.SetupValidPos && layer == HouseLayer.Top ? plan.GetTable(x, y) : null);
        if (item.SetupValidPos)
            plan.GetMapAtLayer(layer).AddHouseEditFurniture(item);
        return item.SetupValidPos;
    }

    /// <summary>A piece has taken its place: people walk around it, and a toy can be picked up again.</summary>
    public void Settle(Item item)
    {
        SetObstacles(item, true);
        bool isOnFloor = plan.Middle.HasFurniture(item);
        if (item.AnchorCosmetic?.GetInChildren<NavObstacle>() == null && (isOnFloor || item.Get<NavObstacle>() != null))
        {
            // People walk around small things only while these stand on the floor, not on a table.
            var size = new Vector3(item.width * HouseEditorGrid.cellSize, 1, item.height * HouseEditorGrid.cellSize);
            var obstacle = item.Object.GetOrAdd<NavObstacle>();
            (obstacle.Centre, obstacle.Size, obstacle.Enabled) = (size / 2, size, isOnFloor);
        }
        if (pickUp != null && !housemate.Pieces.Contains(item) && item.isDecoration && item.itemType != InventoryItemType.Decoration)
        {
            var handle = item.Object.GetInChildren<PickHomeItem>() ?? pickUp.Instantiate<PickHomeItem>(item.Object)!;
            handle.Setup(item, plan.LayerOf(item), StorePickItemInBag);
        }
    }

    /// <summary>Moves a piece to the new place in its row. The caller has checked that it fits there.</summary>
    public void PutAtRow(Item item)
    {
        SetupNewFurniture(item);
        Settle(item);
        item.config.current_room = plan.GetCurrentRoom(item.config.x, item.config.y);
    }

    /// <summary>Takes a piece out of the home, to where the player finds it again. False, and nothing changes, when there is no room.</summary>
    public bool SendOut(Item item)
    {
        var (space, message) =
            item.furnitureType == FurnitureItemType.WorkbenchChest ? (InventorySpace.WorkbenchUnused, "_error_home_storage_missing")
            : item.itemType == InventoryItemType.Workbench ? (InventorySpace.WorkbenchUnused, "_error_home_workbench_sent_to_storage")
            : HouseEditor.IsItemInCatalogue(item) ? (InventorySpace.FurnitureUnused, "_error_home_item_sent_to_catalogue")
            : (InventorySpace.Storage, "_error_home_item_sent_to_storage");
        bool hasLeft = DataManager.get.inventory.Move(item.config, space, isNewPackage: false);
        if (!hasLeft)
        {
            NotificationManager.get.AddError("_error_inventory_full");
            return false;
        }
        // Pieces sent out in a row are only counted, but the player must know where each workbench is, so it is told by itself.
        string several = item.itemType == InventoryItemType.Workbench ? "" : "_notice_home_items_sent_out";
        NotificationManager.get.AddNotice(LocaleManager.getLiteral(message, item.id.Locale), several);
        Dismantle(item);
        return true;
    }

    /// <summary>What finds no room in the storage stays a row of the home, and looks for its place at the next visit.</summary>
    public void Evict(Item item)
    {
        if (!SendOut(item))
            Dismantle(item);
    }

    /// <summary>Tells the goals what all the furniture has cost.</summary>
    public void WriteSetupWorth()
    {
        var db = DataManager.get.db;
        // Bought storage upgrades count as furniture, although they can't be seen.
        var room = db.Inventory.GetInventory(InventorySpace.HomeSpace).Where(row => StorageUpgrade.IsOne(row.type));
        db.GoalsMilestonesUnlocked.SetupWorth =
            Pieces.Concat(parts.InUse.Values).Sum(item => item.price) + room.Sum(row => db.ItemData.GetByID(row.id_item)?.price ?? 0);
    }

    public static void SetObstacles(Item item, bool inTheWay)
    {
        foreach (var obstacle in item.Object.GetAllInChildren<NavObstacle>(includeInactive: true))
            obstacle.Enabled = inTheWay;
    }

    void Dismantle(Item item)
    {
        parts.ForgetThoseOn(item);
        housemate.ForgetPlaceOn(item);
        item.Object.Destroy();
    }

    /// <summary>Takes a piece that has no place in the home yet back into the bag. False, and nothing changes, when there is no room.</summary>
    public bool ReturnToBag(Item item)
    {
        if (!DataManager.get.inventory.Move(item.config, InventorySpace.Bag, isNewPackage: false))
            return false;
        Dismantle(item);
        return true;
    }

    bool StorePickItemInBag(Item item, HouseLayer layer)
    {
        if (!DataManager.get.inventory.Move(item.config, InventorySpace.Bag, isNewPackage: false))
            return false;
        plan.GetMapAtLayer(layer).RemoveHouseEditFurniture(item);
        Dismantle(item);
        WriteSetupWorth();
        return true;
    }
}
