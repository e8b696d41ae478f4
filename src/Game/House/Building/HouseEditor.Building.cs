using System.Numerics;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.House;

/// <summary>Putting the furniture of the player's rows into the rooms.</summary>
public sealed partial class HouseEditor
{
    /// <summary>While the furniture of a housemate is placed: it may stand in their room, and is not the player's.</summary>
    bool companionMode;

    /// <summary>Who lives with the player, if anybody does.</summary>
    ClipcasterRow? companion;

    readonly HashSet<Item> companionPieces = [];
    readonly RoomCoverings coverings = new();

    /// <summary>Where the housemate can rest, on the furniture of both.</summary>
    public List<PositionAnchorHome> CompanionPosAnchors { get; } = [];

    /// <summary>The part of each kind that the workbenches use now.</summary>
    public Dictionary<InventoryItemType, Item> WorkbenchItems { get; } = [];

    static InventoryDAO Rows => DataManager.get.db.Inventory;

    /// <summary>Furnishes the home. Calls back once, even when a piece cannot be made.</summary>
    public void LoadHouse(Action? onComplete)
    {
        IsActive = true;
        var game = DataManager.get;
        companion = game.db.Clipcaster.GetHousemate();
        var level = game.saveGame.house_level;
        Host.Scenes.Find<HouseInitializer>()?.ShowHouseLevel(level, companion != null);
        frontDoor?.MoveFor(level);
        lockedAreas =
        [
            .. lockedAreas
                .Where(area => area.IsValid(level, companion != null))
                .OrderBy(area =>
                    area.type switch
                    {
                        LockedAreaType.Stairs => 0,
                        LockedAreaType.OutHouse => 2,
                        _ => 1,
                    }
                ),
        ];
        roomAreas.RemoveAll(area => !area.IsValid(level));
        for (int layer = 0; layer < maps.Length; layer++)
            maps[layer] = new HouseEditorGrid((HouseLayer)layer, width, height);

        game.inventory.FixBrokenWorkbenchParts();
        game.inventory.CheckDuplicatedFurnitures();
        coverings.Clear();
        WorkbenchItems.Clear();
        CompanionPosAnchors.Clear();
        var homeless = new List<Item>();
        foreach (var row in Rows.GetInventory(InventorySpace.HomeSpace).Where(row => row.equiped && row.parent_id == 0).OrderBy(IsNoTable))
            Host.Guard(
                () =>
                {
                    if (CreateFurniture(row, andSetup: true) is { SetupValidPos: false } item)
                        homeless.Add(item);
                },
                this
            );
        if (homeless.RemoveAll(CarryUpstairs) > 0)
            NotificationManager.get.AddError("_ui_home_carried_upstairs");
        foreach (var item in homeless.OrderBy(item => !item.NeedsToFaceWall()).ThenBy(item => !item.isTable).ThenBy(IsBed))
            Host.Guard(() => PlaceHomeless(item), this);
        var goals = game.db.GoalsMilestonesUnlocked;
        WriteSetupWorth();
        // What comes with the first home has been there since the first morning.
        if (goals.InitDaySetupW == 0 && TimeManager.get.Time.Value < 1)
            goals.InitDaySetupW = goals.SetupWorth;

        if (companion != null && game.house.GetCompanionFurnitures(companion.id) is { } furniture)
            CreateCompanionFurniture(furniture, companion.relation_level);
        Points.Init(this);
        (markerX, markerY) = GetRoomArea(Room.A).Centre;
        isInitialize = true;
        IsActive = false;
        onComplete?.Invoke();
        Host.Get<Slot>().EndEdition?.Invoke(CompanionPosAnchors);

        bool IsNoTable(Inventory row) => row.LoadItem() is not { isTable: true };
    }

    /// <summary>Makes the furniture of a row; null for wallpaper, floors and what the content lacks.</summary>
    /// <param name="andSetup">Whether it takes its place on the grid.</param>
    public Item? CreateFurniture(Inventory row, bool andSetup)
    {
        if (row.LoadItem() is not { } template)
            return null;
        if (template.furnitureType is FurnitureItemType.Wall or FurnitureItemType.Floor)
        {
            coverings.SetWallsOrFloor(GetCurrentRoom(row.x, row.y), template, row);
            return null;
        }
        var item = template.Instantiate(Object);
        item.config = row;
        item.Customizer?.ApplyVariant(row.skin_variant);
        if (companionMode)
            companionPieces.Add(item);
        if (andSetup)
            SetupNewFurniture(item);
        if (item.itemType == InventoryItemType.Workbench && !companionMode)
        {
            CreateWorkbenchItems(row, item);
            item.Object.GetInChildren<Videos.WorkbenchEditProgress>()?.Init(row.id);
        }
        if (item.SetupValidPos)
            Settle(item);
        CreatePositionAnchorHome(item);
        return item;
    }

    /// <summary>Puts an item at the place of its row, if it may stand there.</summary>
    public bool SetupNewFurniture(Item item)
    {
        var (x, y) = (item.config.x, item.config.y);
        item.SetRotation();
        var layer = LayerFor(item, x, y);
        item.SetupValidPos = CheckValidPosition(item, x, y, layer);
        item.SetPosition(x, y, item.SetupValidPos && layer == HouseLayer.Top ? GetTable(x, y) : null);
        if (item.SetupValidPos)
            GetMapAtLayer(layer).AddHouseEditFurniture(item);
        return item.SetupValidPos;
    }

    /// <summary>Puts a part on a workbench, in the middle of it.</summary>
    public Item InstantiateWorkbenchElem(Item partTemplate, SceneObject workbenchAnchor, int variant)
    {
        var part = partTemplate.Instantiate(workbenchAnchor);
        part.Object.GetInChildren<WorkbenchPartParams>(includeInactive: true)?.Install();
        part.Object.LocalPosition = new Vector3(-part.width, 0, -part.height) * (HouseEditorGrid.cellSize / 2);
        part.Customizer?.ApplyVariant(variant);
        if (!companionMode)
        {
            WorkbenchItems[part.itemType] = part;
            if (part.furnitureType == FurnitureItemType.WorkbenchBedPart && IsMarried)
                ActiveMarriedCosmetic(part);
        }
        return part;
    }

    /// <summary>A decoration stands on the table that has room for all of it, and else on the floor.</summary>
    HouseLayer LayerFor(Item item, int x, int y) =>
        item.isWallItem ? HouseLayer.Walls
        : item.itemType == InventoryItemType.Carpet ? HouseLayer.Botom
        : item.isDecoration && GetTable(x, y)?.CotainsArea(item, x, y) == true ? HouseLayer.Top
        : HouseLayer.Middle;

    void WriteSetupWorth() => DataManager.get.db.GoalsMilestonesUnlocked.SetupWorth = Pieces.Concat(WorkbenchItems.Values).Sum(item => item.price);

    bool IsMarried => companion is { relation_level: SocialRelationLevel.Married };

    static bool IsBed(Item item) => item.furnitureType == FurnitureItemType.WorkbenchBed;

    /// <summary>A piece has taken its place: people walk around it, and a toy can be picked up again.</summary>
    void Settle(Item item)
    {
        SetObstacles(item, true);
        if (item.AnchorCosmetic?.GetInChildren<NavObstacle>() == null && (Middle.HasFurniture(item) || item.Get<NavObstacle>() != null))
        {
            // Small things are in the way only while they stand on the floor.
            var size = new Vector3(item.width * HouseEditorGrid.cellSize, 1, item.height * HouseEditorGrid.cellSize);
            var obstacle = item.Object.GetOrAdd<NavObstacle>();
            (obstacle.Centre, obstacle.Size, obstacle.Enabled) = (size / 2, size, Middle.HasFurniture(item));
        }
        if (pickHomeItemPref != null && !companionMode && item.isDecoration && item.itemType != InventoryItemType.Decoration)
            (item.Object.GetInChildren<PickHomeItem>() ?? pickHomeItemPref.Instantiate<PickHomeItem>(item.Object)!).Setup(
                item,
                LayerOf(item),
                StorePickItemInBag
            );
    }

    static void SetObstacles(Item item, bool inTheWay)
    {
        foreach (var obstacle in item.Object.GetAllInChildren<NavObstacle>(includeInactive: true))
            obstacle.Enabled = inTheWay;
    }

    void CreateWorkbenchItems(Inventory row, Item workbench)
    {
        var kinds = new HashSet<InventoryItemType>();
        foreach (var part in GetWorkbenchParts(row).Where(part => !StorageUpgrade.IsOne(part.type)).Reverse())
            if (!kinds.Add(part.type))
                // Of two parts of a kind, the one that came last is in use.
                part.equiped = false;
            else if (part.LoadItem() is { } template && workbench.AnchorCosmetic is { } anchor)
                InstantiateWorkbenchElem(template, anchor, part.skin_variant);
    }

    /// <summary>Lets the housemate rest on this piece. In the player's bed sleeps only who is married to them.</summary>
    void CreatePositionAnchorHome(Item item)
    {
        if (
            companion == null
            || item.itemType is not (InventoryItemType.Furniture or InventoryItemType.Workbench)
            || (IsBed(item) && !companionMode && !IsMarried)
        )
            return;
        var place = item.Object.GetInChildren<PositionAnchor>();
        if (IsBed(item) && !companionMode)
            place = item.Object.Find("SpawnAnchorBedMarried")?.Get<PositionAnchor>() ?? place;
        else if (IsBed(item) && item.AnchorCosmetic?.Find("single") is { } single && single.GetInChildren<Interactive>() is { } forPlayer)
        {
            forPlayer.Enabled = false;
            place = single.GetInChildren<PositionAnchor>() ?? place;
        }
        if (place != null)
            CompanionPosAnchors.Add(new(item.config.id, place, item.furnitureType));
    }

    /// <summary>Makes up a bed for two.</summary>
    static void ActiveMarriedCosmetic(Item part)
    {
        foreach (var look in part.AnchorCosmetic?.Children ?? [])
            if (look.Name.Contains("double", StringComparison.OrdinalIgnoreCase))
                look.SetActive(true);
            else if (look.Name.Contains("single", StringComparison.OrdinalIgnoreCase))
                look.SetActive(false);
    }

    /// <summary>What had to make way for new stairs gets the same place in the room that they lead to, if it fits there.</summary>
    bool CarryUpstairs(Item item)
    {
        var row = item.config;
        if (GetCurrentRoom(row.x, row.y) != Room.B || !Fits(item, row.x, row.y + HouseEditorGrid.secondFloorY))
            return false;
        row.y += HouseEditorGrid.secondFloorY;
        PutAtRow(item);
        return true;
    }

    /// <summary>What has lost its place leaves the home; only the bed gets another one.</summary>
    void PlaceHomeless(Item item)
    {
        Log.Warning($"HouseEditor :: {item.Data.NameLocale} No valid position");
        if (!IsBed(item))
        {
            Evict(item);
            return;
        }
        (item.config.x, item.config.y, item.config.rotation) = (bedX, bedY, bedRotation);
        foreach (var other in Middle.GetItemsOverlapOtherItem(item, bedX, bedY))
        {
            GetMapAtLayer(HouseLayer.Top).RemoveAllChilds(other).ForEach(Evict);
            Middle.RemoveHouseEditFurniture(other);
            Evict(other);
        }
        if (SetupNewFurniture(item))
            Settle(item);
    }

    /// <summary>What finds no room in the storage stays a row of the home, and looks for its place at the next visit.</summary>
    void Evict(Item item)
    {
        if (!SendOut(item))
            Dismantle(item);
    }

    /// <summary>What a housemate brings along stands in the home, but in no row.</summary>
    void CreateCompanionFurniture(CompanionFurnitures furniture, SocialRelationLevel relation)
    {
        companionMode = true;
        foreach (var piece in (relation == SocialRelationLevel.Married ? furniture.furnituresMarried : furniture.furnituresMate).Concat(furniture.furnitures))
            Host.Guard(() => CreateFurniture(piece.CreateInventory(), andSetup: true), this);
        companionMode = false;
    }
}
