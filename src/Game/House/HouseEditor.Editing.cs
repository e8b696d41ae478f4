using Clipcaster.Game.Characters;
using Clipcaster.Game.Items;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.House;

/// <summary>Lifting, turning, putting down and putting away.</summary>
public sealed partial class HouseEditor
{
    /// <summary>How fast a piece in hand follows the marker: the share of the distance covered in a second.</summary>
    const float GlideSpeed = 22;

    [Authored]
    Template? markerPref;

    /// <summary>Tells which piece was put down.</summary>
    [Authored]
    ItemEvent? itemPlacedHome;

    /// <summary>The piece that had the focus when the player left for another screen, or for good.</summary>
    Item? lastFocus;

    /// <summary>Shows the whole room that the marker is in.</summary>
    [Authored]
    HouseEditCamera? editorCam;

    /// <summary>The marker has moved, or a piece was lifted, turned, put down or put away.</summary>
    public event Action? onSelectionChange;

    /// <inheritdoc cref="EditorHand.Held"/>
    public Item? SelectItem => Hand.Held;

    /// <inheritdoc cref="EditorHand.FocusItem"/>
    public Item? FocusItem => Hand.FocusItem;

    public Room currentRoom => Hand.Room;

    public bool CanChangeMarkerLayer => Hand.CanChangeLayer;

    /// <summary>False for a workbench that is working on a video: it can't be moved or changed until it is done.</summary>
    public bool CanInteractFocusWorkbench => FocusItem?.Object.GetInChildren<WorkbenchEditProgress>() is not { IsBusy: true };

    /// <param name="reinitPosition">The marker begins where the player stands, unless a new piece is in hand; else where it was.</param>
    public void StartEdition(bool reinitPosition)
    {
        IsActive = true;
        Host.Get<Slot>().StartEdition?.Invoke();
        Hand.Marker = markerPref?.Instantiate<HouseEditorMarker>(Object);
        if (reinitPosition && Hand.Carried == null && PlayerManager.get.Player is { } player)
        {
            var cell = HouseEditorGrid.GetCellAt(player.Position - Plan.Origin);
            Hand.MoveTo((int)cell.X - 1, (int)cell.Y - 1, Plan.GetRoomAt(player.Position));
        }
        else if (Hand.Carried == null && lastFocus.OrNull() is { } piece)
            Hand.FocusOn(piece);
        else
            Hand.MoveTo(Hand.X, Hand.Y, currentRoom);
        editorCam?.Object.SetActive(true);
    }

    public void FinishEdit()
    {
        EmptyHand();
        lastFocus = FocusItem;
        Hand.Focus(null);
        Hand.Marker?.Object.Destroy();
        Hand.Marker = null;
        furniture.WriteSetupWorth();
        IsActive = false;
        Host.Get<Slot>().EndEdition?.Invoke(CompanionPosAnchors);
    }

    /// <summary>One step along one axis.</summary>
    /// <param name="mayLeaveRoom">False for a key that is only held, so that a piece can be pushed against a wall.</param>
    public void MoveMarker(int x, int y, bool mayLeaveRoom = true) => new HandSteps(Plan, Hand).Step(x, y, mayLeaveRoom);

    /// <inheritdoc cref="EditorHand.ChangeLayer"/>
    public void MoveCellLayer() => Hand.ChangeLayer();

    /// <summary>Lifts the piece in focus, or puts down the one in hand.</summary>
    public bool Select() => Hand.Carried is { } held ? PlaceCurrentFurniture(held) : SelectFurniture();

    /// <summary>Returns the piece in hand to where it was lifted, or to the bag. False when there is none, or it is new to the player.</summary>
    public bool PutBack()
    {
        if (Hand.Carried is { IsFromBag: true, Item: var item } && furniture.ReturnToBag(item))
        {
            Hand.Carried = null;
            Hand.MoveTo(Hand.X, Hand.Y, currentRoom);
            return true;
        }
        if (Hand.Carried is not { IsNew: false } held)
            return false;
        held.RestoreRows();
        Land(held);
        return true;
    }

    /// <summary>Turns the piece in hand by a quarter, around its middle as far as the walls allow.</summary>
    public void RotateSelected(bool right)
    {
        if (Hand.Carried is not { Item: var item } held)
            return;
        int shift = (item.width - item.height) / 2;
        held.Turn(right);
        Hand.MoveTo(Hand.X + shift, Hand.Y - shift, currentRoom);
        Hand.Glide(1);
    }

    /// <summary>Sends the piece in hand out of the home. What stood on it stays behind, on the floor. False when there is none, or no room for it.</summary>
    public bool StoreSelected()
    {
        if (Hand.Carried is not { } held || !furniture.SendOut(held.Item))
            return false;
        Hand.Carried = null;
        held.RestoreRows();
        held.Decorations.ForEach(furniture.PutAtRow);
        Points.CalculateHomePoints();
        Hand.MoveTo(Hand.X, Hand.Y, currentRoom);
        return true;
    }

    /// <summary>Puts new furniture into the player's hand, above a free place if there is one. Wallpaper and floors are laid at once.</summary>
    public void NewFurniturePurchased(GameEventData eventData)
    {
        if (!isInitialize || eventData is not FurniturePurchasedEventData { inventory: { } row } purchase)
            return;
        EmptyHand();
        (row.x, row.y) = (Hand.X, Hand.Y);
        if (row.type == InventoryItemType.Workbench)
            DataManager.get.inventory.FixBrokenWorkbenchParts();
        if (CreateFurniture(row, andSetup: false) is { } item)
        {
            Carry(new CarriedPiece(item, [], isNew: true) { IsFromBag = purchase.isFromBag });
            new FreePlaceFinder(Plan, Hand).MoveToFreePlace(item);
            Hand.Glide(1);
        }
        if (!IsActive)
            GameStateManager.get.ChangeGameState(HouseStates.Edit);
    }

    /// <summary>Whether a piece that is put away waits in the catalogue, where it takes up no slot.</summary>
    public static bool IsItemInCatalogue(Item item) =>
        InventoryManager.IsItemInCatalogue(item.UnlockType, item.furnitureType)
        && DataManager.get.inventory.catalogueHosingDecoration.IsItemInCatalogue(item.id);

    protected override void EachFrame() => Hand.Glide(MathF.Min(1, Host.Clock.Delta * GlideSpeed));

    /// <summary>A piece in hand goes back to where it stood; a new one leaves the home again.</summary>
    void EmptyHand()
    {
        if (PutBack() || Hand.Held is not { } unplaced)
            return;
        Hand.Carried = null;
        furniture.Evict(unplaced);
    }

    bool SelectFurniture()
    {
        if (FocusItem is not { } item)
            return false;
        item.StopShake();
        GetMapAtLayer(Plan.LayerOf(item)).RemoveHouseEditFurniture(item);
        Carry(new CarriedPiece(item, Plan.Top.RemoveAllChilds(item), isNew: false));
        Hand.MoveTo(item.config.x, item.config.y, currentRoom);
        SoundManager.get.PlaySound("housing_take_item");
        return true;
    }

    void Carry(CarriedPiece piece)
    {
        Hand.Carried = piece;
        foreach (var item in piece.All)
            HomeFurniture.SetObstacles(item, false);
    }

    bool PlaceCurrentFurniture(CarriedPiece held)
    {
        var item = held.Item;
        if (!Hand.Fits && !(PushAside() && Hand.Fits))
        {
            NotificationManager.get.AddError(Hand.LacksWall ? "_ui_home_needs_wall" : "_ui_home_no_valid_position");
            item.Shake();
            return false;
        }
        held.MoveRowsTo(Hand.X, Hand.Y);
        Land(held);
        if (held.IsNew)
            DataManager.get.trends.MoveTrendActivePoint(TrendName.NewSetup, item.Object.Position with { Y = 0 });
        if (item.itemType == InventoryItemType.Workbench)
            Rows.DeleteData(row => row.space == InventorySpace.WorkbenchUnused && row.id_item == item.config.id_item);
        item.Shake();
        SoundManager.get.PlaySound("housing_drop_item");
        itemPlacedHome?.Broadcast(new ItemEventData(item.Data));
        return true;
    }

    /// <summary>Plants and the like make way for a corner. False if anything larger is there, or the storage is full.</summary>
    bool PushAside() =>
        Hand.MakingWay is { } things
        && things.TrueForAll(thing =>
        {
            if (!furniture.SendOut(thing))
                return false;
            Plan.Middle.RemoveHouseEditFurniture(thing);
            return true;
        });

    void Land(CarriedPiece held)
    {
        Hand.Carried = null;
        foreach (var item in held.All)
            furniture.PutAtRow(item);
        Points.CalculateHomePoints();
        Hand.FocusOn(held.Item);
    }
}
