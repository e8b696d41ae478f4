using System.Numerics;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Items;
using Clipcaster.Game.World;

namespace Clipcaster.Game.House;

/// <summary>
/// Furnishes the home from the player's things whenever it is entered, and lets them move those things about. Its
/// object stands at the corner of the grid. The <see cref="FloorPlan"/> knows what may stand where,
/// <see cref="HomeFurniture"/> makes and removes the pieces, and the <see cref="EditorHand"/> points at them.
/// </summary>
public sealed partial class HouseEditor : Component
{
    readonly Housemate housemate = new();
    MountedParts parts = null!;
    HomeFurniture furniture = null!;

    /// <summary>Size of the grid in cells.</summary>
    [Authored]
    int width = 40,
        height = 64;

    [Authored]
    List<LockedArea> lockedAreas = [];

    [Authored]
    List<RoomArea> roomAreas = [];

    /// <summary>Where the bed goes when its place is lost: its cell, and the quarter turns it stands at.</summary>
    [Authored]
    int bedX = 35,
        bedY = 5,
        bedRotation = WallSide.Front;

    [Authored]
    FrontDoor? frontDoor;

    /// <summary>Where one leaves each room for the next one, and the next one for this.</summary>
    [Authored]
    List<SceneObject> waysOn = [],
        waysBack = [];

    [Authored]
    Template? pickHomeItemPref;

    /// <summary>The editor of the home that the player is in; null elsewhere.</summary>
    public static HouseEditor? Instance => GameHost.Current.Get<Slot>().Editor.OrNull();

    /// <summary>The home stands as it is to be. Tells where a housemate can rest.</summary>
    public static event Action<IReadOnlyList<PositionAnchorHome>> OnEndEdition
    {
        add => GameHost.Current.Get<Slot>().EndEdition += value;
        remove => GameHost.Current.Get<Slot>().EndEdition -= value;
    }

    /// <summary>The player begins to move the furniture.</summary>
    public static event Action onStartEdition
    {
        add => GameHost.Current.Get<Slot>().StartEdition += value;
        remove => GameHost.Current.Get<Slot>().StartEdition -= value;
    }

    public FloorPlan Plan { get; private set; } = null!;

    public EditorHand Hand { get; private set; } = null!;

    /// <summary>While the home is loading or being edited.</summary>
    public new bool IsActive { get; private set; }

    /// <summary>The home is furnished.</summary>
    public bool isInitialize { get; private set; }

    public bool HasCompanion => housemate.Person != null;

    /// <inheritdoc cref="Housemate.RestingPlaces"/>
    public List<PositionAnchorHome> CompanionPosAnchors => housemate.RestingPlaces;

    /// <summary>The rooms that the home has at its level.</summary>
    public IReadOnlyList<RoomArea> Rooms => Plan.Rooms;

    /// <inheritdoc cref="HomeFurniture.Pieces"/>
    public IEnumerable<Item> Pieces => furniture.Pieces;

    /// <inheritdoc cref="MountedParts.InUse"/>
    public Dictionary<InventoryItemType, Item> WorkbenchItems => parts.InUse;

    static InventoryDAO Rows => DataManager.get.db.Inventory;
    static HomeSetupManager Points => DataManager.get.homeSetupManager;

    /// <summary>Furnishes the home. Calls back once, even when a piece cannot be made.</summary>
    public void LoadHouse(Action? onComplete)
    {
        IsActive = true;
        var game = DataManager.get;
        housemate.Person = game.db.Clipcaster.GetHousemate();
        var level = game.saveGame.house_level;
        Host.Scenes.Find<HouseInitializer>()?.ShowHouseLevel(level, HasCompanion);
        frontDoor?.MoveFor(level);
        Plan.Reset(level, HasCompanion);
        furniture.Reset();

        game.inventory.FixBrokenWorkbenchParts();
        game.inventory.CheckDuplicatedFurnitures();
        var furnisher = new HomeFurnisher(Plan, furniture, (bedX, bedY, bedRotation));
        furnisher.PlacePlayersFurniture();
        furniture.WriteSetupWorth();
        var goals = game.db.GoalsMilestonesUnlocked;
        // What comes with the first home has been there since the first morning.
        if (goals.InitDaySetupW == 0 && TimeManager.get.Time.Value < 1)
            goals.InitDaySetupW = goals.SetupWorth;
        furnisher.PlaceFurnitureOf(housemate);

        Points.Init(this);
        (Hand.X, Hand.Y) = GetRoomArea(Room.A).Centre;
        isInitialize = true;
        IsActive = false;
        onComplete?.Invoke();
        Host.Get<Slot>().EndEdition?.Invoke(CompanionPosAnchors);
    }

    /// <summary>The wallpaper or floor that is lost when the player buys this one; null for other furniture.</summary>
    public Inventory? WhatItCovers(Item item) => furniture.FindCovering(GetCurrentRoom(Hand.X, Hand.Y), item.furnitureType);

    /// <inheritdoc cref="HomeFurniture.Create"/>
    public Item? CreateFurniture(Inventory row, bool andSetup) => furniture.Create(row, andSetup);

    public HouseEditorGrid GetMapAtLayer(HouseLayer layer) => Plan.GetMapAtLayer(layer);

    public Room GetCurrentRoom(int x, int y) => Plan.GetCurrentRoom(x, y);

    public GridArea GetRoomArea(Room room) => Plan.GetRoomArea(room);

    /// <summary>Whether the item may stand at the place of its row on this layer.</summary>
    public bool CheckValidPosition(Item item, HouseLayer layer) => Plan.CheckValidPosition(item, item.config.x, item.config.y, layer);

    /// <summary>The rows of the parts that a workbench uses.</summary>
    public static IEnumerable<Inventory> GetWorkbenchParts(Inventory workbench) =>
        Rows.GetInventory(InventorySpace.HomeSpace).Where(part => part.parent_id != 0 && part.parent_id == workbench.id && part.equiped);

    public Item? GetCurrentWorkbenchPart(InventoryItemType type) => parts.Get(type);

    /// <inheritdoc cref="MountedParts.Mount"/>
    public Item InstantiateWorkbenchElem(Item partTemplate, SceneObject workbenchAnchor, int variant) => parts.Mount(partTemplate, workbenchAnchor, variant);

    /// <inheritdoc cref="MountedParts.Try"/>
    public Item InstantiatePreviewWBElem(Item partTemplate, Item workbench) => parts.Try(partTemplate, workbench);

    /// <summary>Ends the trying on of a part.</summary>
    public void ShowWorkbenchElems() => parts.EndTrying();

    /// <inheritdoc cref="MountedParts.Replace"/>
    public void ReplaceWorkbenchPart(Item partTemplate, Item workbench, int variant)
    {
        parts.Replace(partTemplate, workbench, variant);
        Points.CalculateHomePoints();
    }

    /// <summary>The doorway or the stairs by which one gets to something in another room; the thing itself in the same room.</summary>
    public SceneObject WayTo(SceneObject goal, Vector3 from)
    {
        var (here, there) = (Plan.GetRoomAt(from), Plan.GetRoomAt(goal.Position));
        return here < there ? waysOn[(int)here]
            : here > there ? waysBack[(int)here - 1]
            : goal;
    }

    /// <summary>Where somebody stands who has just got up, on the side of the door, with their back to the bed; null when furniture cuts the bed off from the door.</summary>
    public (Vector3 Position, Quaternion Rotation)? BesideBed(Vector3 door)
    {
        if (Plan.Middle.furnitures.Find(piece => piece.IsBed)?.Object.GetInChildren<InteractiveSpot>() is not { } spot)
            return null;
        var bed = spot.Object.ToWorld(spot.centre) with { Y = door.Y };
        var away = Vector3.Normalize(door - bed);
        // Where the way is blocked, the path ends at the nearest place before that, which may be just behind a wall.
        return
            SceneObject.TurnAlong(away) is { } offToTheDay
            && NavigationWorld.FindPath(door, bed + away).Corners is [.., var place]
            && spot.DistanceTo(place) < spot.reach
            && Plan.GetRoomAt(place) == Plan.GetRoomAt(bed)
            ? (place, offToTheDay)
            : null;
    }

    protected override void WhenCreated()
    {
        Plan = new FloorPlan(Object, width, height, roomAreas, lockedAreas);
        Hand = new EditorHand(Plan, () => onSelectionChange?.Invoke());
        parts = new MountedParts(housemate);
        furniture = new HomeFurniture(Object, Plan, housemate, parts, pickHomeItemPref);
        Host.Get<Slot>().Editor = this;
    }

    protected override void WhenDestroyed()
    {
        Host.Get<Slot>().Editor = null;
        DataManager.get.OrNull()?.homeSetupManager.ResetSystem();
    }

    sealed class Slot
    {
        public HouseEditor? Editor;
        public Action? StartEdition;
        public Action<IReadOnlyList<PositionAnchorHome>>? EndEdition;
    }
}
