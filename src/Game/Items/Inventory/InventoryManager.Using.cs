using Clipcaster.Game.Characters;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Items;

/// <summary>What the player does with a thing they own. A refusal says why and changes nothing.</summary>
public sealed partial class InventoryManager
{
    /// <summary>Whether it is a garment that the player has, and so would not buy again.</summary>
    public bool IsInWardrobe(Item item) => HasItem(item.id, InventorySpace.CurrentDressing);

    /// <summary>Takes one unit from this very row, be it something that the player could not throw away.</summary>
    public bool UseUp(Inventory? row) => row != null && Remove(row, 1);

    /// <summary>Moves one unit as it is, or tells the player that there is no room for it. Of a game without its console there, it tells which one that is.</summary>
    public bool MoveOrRefuse(Inventory row, InventorySpace space)
    {
        if (space == Computer ? ComputerSockets.PlugIn(row) : Move(row, space, false))
        {
            if (
                space == InventorySpace.WorkbenchGaming
                && row.LoadItem() is { Requeriments: { } needs } game
                && !needs.HasRequiredItems(InventorySpace.WorkbenchConsole)
            )
                NotificationManager.get.AddNotice(LocaleManager.getLiteral("_ui_game_needs_console", game.id.Locale, needs.requiredItems[0].Locale));
            return true;
        }
        NotificationManager.get.AddError(
            space is InventorySpace.Bag or InventorySpace.Storage ? "_error_inventory_full"
            : space == Computer ? "_error_computer_full"
            : "_error_workbench_inventory_full"
        );
        return false;
    }

    /// <summary>Puts what the player holds into a workbench. It stays in their hands where it finds no room.</summary>
    /// <param name="placeOf">Where a kind of thing goes; none for what does not belong there.</param>
    public bool StoreHeldItem(Func<InventoryItemType, InventorySpace?> placeOf)
    {
        if (PlayerManager.get.EquippedItem is not { } held || placeOf(held.itemType) is not { } space)
            return false;
        if (GetItemInventory(held.id, InventorySpace.Bag) is not { } row || !MoveOrRefuse(row, space))
            return false;
        PlayerManager.get.UnEquipItem();
        return true;
    }

    /// <summary>Tells the player why a purchase failed; true for one that did not.</summary>
    public static bool Report(EPurchaseStatus status)
    {
        if (status != EPurchaseStatus.Success)
            NotificationManager.get.AddError(ReasonOf(status));
        return status == EPurchaseStatus.Success;
    }

    /// <summary>The text for a purchase that failed.</summary>
    public static string ReasonOf(EPurchaseStatus status) =>
        status switch
        {
            EPurchaseStatus.Not_enought_money => "_error_not_enough_money",
            EPurchaseStatus.Channel_too_small => "_error_needs_followers",
            _ => "_error_inventory_full",
        };
}
