using System.Numerics;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Items;
using Clipcaster.Game.World;

namespace Clipcaster.Game.House;

/// <summary>
/// Furnishes the home from the player's things whenever it is entered, and lets them move those things about. Its
/// object stands at the corner of the grid.
/// </summary>
public sealed partial class HouseEditor : Component
{
    /// <summary>Size of the grid in cells.</summary>
    [Authored]
    int width = 40;

    [Authored]
    int height = 64;

    [Authored]
    List<LockedArea> lockedAreas = [];

    [Authored]
    List<RoomArea> roomAreas = [];

    /// <summary>Where the bed goes when its place is lost: its cell, and the quarter turns it stands at.</summary>
    [Authored]
    int bedX = 35;

    [Authored]
    int bedY = 5;

    [Authored]
    int bedRotation = 2;

    [Authored]
    FrontDoor? frontDoor;

    readonly HouseEditorGrid?[] maps = new HouseEditorGrid?[4];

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

    /// <summary>While the home is loading or being edited.</summary>
    public new bool IsActive { get; private set; }

    /// <summary>The home is furnished.</summary>
    public bool isInitialize { get; private set; }

    public HouseEditorGrid GetMapAtLayer(HouseLayer layer) => maps[(int)layer] ??= new HouseEditorGrid(layer, width, height);

    /// <summary>The room that a cell belongs to; the first room where none does.</summary>
    public Room GetCurrentRoom(int x, int y) => roomAreas.Find(room => room.area.Contains(x, y))?.room ?? Room.A;

    /// <summary>Empty for a room that the home lacks.</summary>
    public GridArea GetRoomArea(Room room)
    {
        foreach (var known in roomAreas)
            if (known.room == room)
                return known.area;
        return default;
    }

    public bool HasCompanion => companion != null;

    /// <summary>The rooms that the home has at its level.</summary>
    public IReadOnlyList<RoomArea> Rooms => roomAreas;

    /// <summary>What the player owns of all that stands, lies and hangs here.</summary>
    public IEnumerable<Item> Pieces => Enum.GetValues<HouseLayer>().SelectMany(layer => GetMapAtLayer(layer).furnitures).Except(companionPieces);

    /// <summary>The room at a point of the world.</summary>
    public Room GetRoomAt(Vector3 point)
    {
        var cell = HouseEditorGrid.GetCellAt(point - Object.Position);
        // A cell wider on every side, so that doorways and the top of the stairs belong to a room too.
        foreach (var room in roomAreas)
            if (room.area.Overlaps(new GridArea((int)cell.X - 1, (int)cell.Y - 1, 3, 3)))
                return room.room;
        return Room.A;
    }

    /// <summary>The way from the first room to another.</summary>
    public Vector3 GetRoomOffset(Room room) => HouseEditorGrid.GetCellPosition(GetRoomArea(room).x, GetRoomArea(room).y);

    /// <summary>Whether the item may stand at the place of its row on this layer.</summary>
    public bool CheckValidPosition(Item item, HouseLayer layer) => CheckValidPosition(item, item.config.x, item.config.y, layer);

    public bool CheckValidPosition(Item item, int x, int y, HouseLayer layer)
    {
        // A tall piece may not stand before a wall item, nor a wall item hang behind a tall piece.
        if (item.overlapWallItems && GetMapAtLayer(HouseLayer.Walls).CheckOverlapsOtherItem(item, x, y))
            return false;
        if (layer == HouseLayer.Walls && (Middle.HasOverlapWallsItems(item, x, y) || GetMapAtLayer(HouseLayer.Top).HasOverlapWallsItems(item, x, y)))
            return false;
        if (layer == HouseLayer.Top && (GetTable(x, y) is not { } table || !table.CotainsArea(item, x, y)))
            return false;
        return GetMapAtLayer(layer).IsValidPosition(item, x, y, lockedAreas, companionMode);
    }

    /// <summary>Where somebody stands who has just got up, on the side of the door, with their face to the bed; null without one.</summary>
    public (Vector3 Position, Quaternion Rotation)? BesideBed(Vector3 door)
    {
        if (Middle.furnitures.Find(IsBed)?.Object.GetInChildren<InteractiveSpot>() is not { } spot)
            return null;
        var bed = spot.Object.ToWorld(spot.centre) with { Y = door.Y };
        var away = Vector3.Normalize(door - bed);
        return SceneObject.TurnAlong(-away) is { } towardsBed && NavigationWorld.SamplePosition(bed + away, 2, out var ground)
            ? (ground.Position, towardsBed)
            : null;
    }

    protected override void WhenCreated() => Host.Get<Slot>().Editor = this;

    protected override void WhenDestroyed()
    {
        Host.Get<Slot>().Editor = null;
        DataManager.get.OrNull()?.homeSetupManager.ResetSystem();
    }

    HouseEditorGrid Middle => GetMapAtLayer(HouseLayer.Middle);

    static HomeSetupManager Points => DataManager.get.homeSetupManager;

    Item? GetTable(int x, int y) => Middle.IsTable(x, y) ? Middle.GetMapCell(x, y) : null;

    sealed class Slot
    {
        public HouseEditor? Editor;
        public Action? StartEdition;
        public Action<IReadOnlyList<PositionAnchorHome>>? EndEdition;
    }
}
