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
    CarriedPiece? carried;

    [Authored]
    Template? pickHomeItemPref;

    /// <summary>Tells which piece was put down.</summary>
    [Authored]
    ItemEvent? itemPlacedHome;

    /// <summary>Shows the whole room that the marker is in.</summary>
    [Authored]
    HouseEditCamera? editorCam;

    /// <summary>The marker has moved, or a piece was lifted, turned, put down or put away.</summary>
    public event Action? onSelectionChange;

    /// <summary>The piece in hand.</summary>
    public Item? SelectItem => carried?.Item;

    /// <summary>A workbench that works on a video stays as and where it is.</summary>
    public bool CanInteractFocusWorkbench => FocusItem?.Object.GetInChildren<WorkbenchEditProgress>() is not { IsBusy: true };

    public bool CanAddWorkbench => Pieces.Count(item => item.itemType == InventoryItemType.Workbench) < DataManager.get.house.GetNumWorkbenches();

    /// <param name="reinitPosition">The marker begins where the player stands, unless a new piece is in hand.</param>
    public void StartEdition(bool reinitPosition)
    {
        IsActive = true;
        Host.Get<Slot>().StartEdition?.Invoke();
        marker = markerPref?.Instantiate<HouseEditorMarker>(Object);
        if (reinitPosition && carried == null && PlayerManager.get.Player is { } player)
        {
            var cell = HouseEditorGrid.GetCellAt(player.Position - Object.Position);
            MoveMarkerTo((int)cell.X - 1, (int)cell.Y - 1, GetRoomAt(player.Position));
        }
        else
            MoveMarkerTo(markerX, markerY, currentRoom);
        editorCam?.Object.SetActive(true);
    }

    /// <summary>A piece in hand goes back to where it stood; a new one leaves the home again.</summary>
    public void FinishEdit()
    {
        if (carried is { IsNew: true, Item: var piece })
        {
            carried = null;
            Evict(piece);
        }
        PutBack();
        Focus(null);
        marker?.Object.Destroy();
        marker = null;
        WriteSetupWorth();
        IsActive = false;
        Host.Get<Slot>().EndEdition?.Invoke(CompanionPosAnchors);
    }

    /// <summary>Lifts the piece in focus, or puts down the one in hand.</summary>
    public bool Select() => carried == null ? SelectFurniture() : PlaceCurrentFurniture(carried);

    /// <summary>Returns the piece in hand to where it was lifted. False when there is none, or it is new.</summary>
    public bool PutBack()
    {
        if (carried is not { IsNew: false } held)
            return false;
        held.RestoreRows();
        Land(held);
        return true;
    }

    /// <summary>Turns the piece in hand by a quarter, around its middle as far as the walls allow.</summary>
    public void RotateSelected(bool right)
    {
        if (carried is not { Item: var item })
            return;
        int shift = (item.width - item.height) / 2;
        carried.Turn(right);
        MoveMarkerTo(markerX + shift, markerY - shift, currentRoom);
        Glide(1);
    }

    /// <summary>Sends the piece in hand out of the home. What stood on it stays behind, on the floor.</summary>
    public void StoreSelected()
    {
        if (carried is not { } held || !SendOut(held.Item))
            return;
        carried = null;
        held.RestoreRows();
        held.Decorations.ForEach(PutAtRow);
        Points.CalculateHomePoints();
        MoveMarkerTo(markerX, markerY, currentRoom);
    }

    /// <summary>Hands the player what has come into the home, above a free place if there is one. Wallpaper and floors are laid at once.</summary>
    public void NewFurniturePurchased(GameEventData eventData)
    {
        if (!isInitialize || eventData is not FurniturePurchasedEventData { inventory: { } row })
            return;
        // Only one piece can be carried, so the one in hand goes back first.
        if (!PutBack() && carried is { Item: var waiting })
        {
            carried = null;
            Evict(waiting);
        }
        (row.x, row.y) = (markerX, markerY);
        if (row.type == InventoryItemType.Workbench)
            DataManager.get.inventory.FixBrokenWorkbenchParts();
        if (CreateFurniture(row, andSetup: false) is { } item)
        {
            Carry(new CarriedPiece(item, [], isNew: true));
            MoveToFreePlace(item);
            Glide(1);
        }
        if (!IsActive)
            GameStateManager.get.ChangeGameState(HouseStates.Edit);
    }

    /// <summary>Whether a piece that is put away waits in the catalogue, where it takes up no slot.</summary>
    public static bool IsItemInCatalogue(Item item) =>
        InventoryManager.IsItemInCatalogue(item.UnlockType, item.furnitureType)
        && DataManager.get.inventory.catalogueHosingDecoration?.IsItemInCatalogue(item.id) == true;

    bool SelectFurniture()
    {
        if (FocusItem is not { } item)
            return false;
        item.StopShake();
        GetMapAtLayer(LayerOf(item)).RemoveHouseEditFurniture(item);
        Carry(new CarriedPiece(item, GetMapAtLayer(HouseLayer.Top).RemoveAllChilds(item), isNew: false));
        MoveMarkerTo(item.config.x, item.config.y, currentRoom);
        SoundManager.get.PlaySound("housing_take_item");
        return true;
    }

    void Carry(CarriedPiece piece)
    {
        carried = piece;
        foreach (var item in piece.All)
            SetObstacles(item, false);
    }

    bool PlaceCurrentFurniture(CarriedPiece held)
    {
        var item = held.Item;
        if (!FitsAtMarker)
        {
            NotificationManager.get.AddError(HasWallBehind(item) ? "_ui_home_no_valid_position" : "_ui_home_needs_wall");
            item.Shake();
            return false;
        }
        held.MoveRowsTo(markerX, markerY);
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

    bool HasWallBehind(Item item) => !item.NeedsToFaceWall() || Middle.CheckFurnitureFaceWall(MarkerArea, item.Rotation, lockedAreas);

    void Land(CarriedPiece held)
    {
        carried = null;
        foreach (var item in held.All)
            PutAtRow(item);
        Points.CalculateHomePoints();
        FocusOn(held.Item);
    }

    void PutAtRow(Item item)
    {
        SetupNewFurniture(item);
        Settle(item);
        item.config.current_room = GetCurrentRoom(item.config.x, item.config.y);
    }

    /// <summary>Takes a piece out of the home, to where the player finds it again. False, and nothing changes, when there is no room.</summary>
    bool SendOut(Item item)
    {
        var (space, message) =
            item.itemType == InventoryItemType.Workbench ? (InventorySpace.WorkbenchUnused, "_error_home_workbench_sent_to_storage")
            : IsItemInCatalogue(item) ? (InventorySpace.FurnitureUnused, "_error_home_item_sent_to_catalogue")
            : (InventorySpace.Storage, "_error_home_item_sent_to_storage");
        bool hasLeft = DataManager.get.inventory.Move(item.config, space, isNewPackage: false);
        NotificationManager.get.OrNull()?.AddError(hasLeft ? LocaleManager.getLiteral(message, item.id.Locale) : "_error_inventory_full");
        if (!hasLeft)
            return false;
        Points.SendHouseItemToStorage(item.config);
        Dismantle(item);
        return true;
    }

    void Dismantle(Item item)
    {
        foreach (var (type, part) in WorkbenchItems.ToList())
            if (part.Object.IsWithin(item.Object))
                WorkbenchItems.Remove(type);
        CompanionPosAnchors.RemoveAll(place => place.idInv == item.config.id);
        item.Object.Destroy();
    }

    bool StorePickItemInBag(Item item, HouseLayer layer)
    {
        if (!DataManager.get.inventory.Move(item.config, InventorySpace.Bag, isNewPackage: false))
            return false;
        GetMapAtLayer(layer).RemoveHouseEditFurniture(item);
        Dismantle(item);
        WriteSetupWorth();
        return true;
    }
}
