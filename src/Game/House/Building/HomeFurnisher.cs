using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.House;

/// <summary>Fills the empty rooms when the home is entered. A piece that cannot be made is logged, and the rest goes on.</summary>
/// <param name="spareBedPlace">Where the bed goes when its own place is lost.</param>
sealed class HomeFurnisher(FloorPlan plan, HomeFurniture furniture, (int X, int Y, int Rotation) spareBedPlace)
{
    /// <summary>Places the furniture of the inventory rows, tables first. Pieces lose their place to new stairs, a moved door or a housemate.</summary>
    public void PlacePlayersFurniture()
    {
        var homeless = new List<Item>();
        var rows = DataManager.get.inventory.GetInventory(InventorySpace.HomeSpace).Where(row => row.equiped && row.parent_id == 0);
        foreach (var row in rows.OrderBy(row => row.LoadItem() is not { isTable: true }))
            GameHost.Current.Guard(() =>
            {
                if (furniture.Create(row, andSetup: true) is { SetupValidPos: false } item)
                    homeless.Add(item);
            });
        furniture.PaperBareRooms();
        if (homeless.RemoveAll(CarryUpstairs) > 0)
            NotificationManager.get.AddNotice("_ui_home_carried_upstairs");
        foreach (var item in homeless.OrderBy(item => !item.NeedsToFaceWall()).ThenBy(item => !item.isTable).ThenBy(item => item.IsBed))
            GameHost.Current.Guard(() => PlaceHomeless(item));
    }

    public void PlaceFurnitureOf(Housemate housemate)
    {
        plan.IsCompanionRoomOpen = true;
        foreach (var row in housemate.Belongings)
            GameHost.Current.Guard(() => furniture.Create(row, andSetup: true, isHousemates: true));
        plan.IsCompanionRoomOpen = false;
    }

    /// <summary>What had to make way for new stairs gets the same place in the room that they lead to, if it fits there.</summary>
    bool CarryUpstairs(Item item)
    {
        var row = item.config;
        if (plan.GetCurrentRoom(row.x, row.y) != Room.B || !plan.Fits(item, row.x, row.y + HouseEditorGrid.secondFloorY))
            return false;
        row.y += HouseEditorGrid.secondFloorY;
        furniture.PutAtRow(item);
        return true;
    }

    /// <summary>What has lost its place leaves the home; only the bed gets another one.</summary>
    void PlaceHomeless(Item item)
    {
        Log.Warning($"HouseEditor :: {item.Data.NameLocale} No valid position");
        if (!item.IsBed)
        {
            furniture.Evict(item);
            return;
        }
        (item.config.x, item.config.y, item.config.rotation) = spareBedPlace;
        foreach (var other in plan.Middle.GetItemsOverlapOtherItem(item, spareBedPlace.X, spareBedPlace.Y))
        {
            plan.Top.RemoveAllChilds(other).ForEach(furniture.Evict);
            plan.Middle.RemoveHouseEditFurniture(other);
            furniture.Evict(other);
        }
        if (furniture.SetupNewFurniture(item))
            furniture.Settle(item);
    }
}
