using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Items;

/// <summary>What can be done with any item in an inventory screen: take it, move it, place it, be rid of it.</summary>
public sealed class InventoryItemActions : ItemActions
{
    [Authored]
    UIInventory inventory = null!;

    Item? Chosen => inventory.GetSelectedItem()?.Item;
    Inventory? ChosenRow => inventory.GetSelectedItem()?.Row;

    public int GetSellPrice() => Chosen is { itemType: not InventoryItemType.Key } item ? InventoryManager.GetSellPrice(item.price) : 0;

    /// <summary>Takes it in hand. Hands hold what is in the bag, so it goes there first.</summary>
    public void Equip()
    {
        if (Chosen is not { } item || ChosenRow is not { } row)
            return;
        var id = item.id;
        if (row.space != InventorySpace.Bag && !Belongings.MoveOrRefuse(row, InventorySpace.Bag))
            return;
        PlayerManager.get.EquipItem(Belongings.GetItemInventory(id, InventorySpace.Bag)!.LoadItem()!);
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
    }

    public void Sell() => Belongings.Sell(ChosenRow);

    public void OpenPopupToDumpItem() =>
        UIManager.get.popups.Ask("_ui_popup_delete_item", "_ui_inventory_dump", "_ui_shortcuts_cancel", Dump, inventory.CloseOptions, losesSomething: true);

    public void Dump()
    {
        if (Chosen is { itemType: not InventoryItemType.Key })
            Belongings.RemoveItem(ChosenRow, 1);
    }

    protected override void LoadActionsImpl()
    {
        if (Chosen is not { } item)
            return;
        var keys = InputManager.inputs.UI;
        // Clothes never leave the wardrobe for the bag, and so never come into the hands.
        if (ChosenRow!.space != InventorySpace.CurrentDressing)
            Offer("_ui_inventory_take", Equip, 1, keys.Submit);
        if (item.itemType == InventoryItemType.Key)
            return;
        if (inventory.CanMoveItem())
            Offer("_ui_shortcuts_move", inventory.MoveItem, 80, keys.Submit);
        // An item without a size on the grid can't be placed in the home.
        if (SceneManager.get.InHome && item.width > 0)
            Offer("_ui_shortcuts_place_object", inventory.PlaceItem, 90, keys.StartClick);
        if (!Belongings.CanDeleteItem(item.itemType, item.id) || ChosenRow is { space: InventorySpace.CurrentDressing, equiped: true })
            return;

        bool isReadable = item.Get<ItemActionRead>() != null;
        if (!isReadable && item.price > 0)
            ContextualMenuActions.Add(
                new ContextualMenuAction
                {
                    Label_Key = "_ui_inventory_sell",
                    ActionFunc = Sell,
                    SortOrder = 99,
                    Input = keys.AlternateButton1,
                    IsSell = true,
                    GetPrice = GetSellPrice,
                }
            );
        else if (!isReadable || DataManager.get.db.ReadItems.IsRead(item.id))
            Offer("_ui_inventory_dump", OpenPopupToDumpItem, 100, keys.AlternateButton2);
    }
}
