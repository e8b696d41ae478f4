using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Items;

/// <summary>What the hints at the computer do.</summary>
public sealed class ItemActionWorkbenchPC : ItemActionWorkbench
{
    /// <summary>The screen on the monitor while a USB stick is read.</summary>
    [Authored]
    Template monitorUploadScreen = null!;

    public void ManagePC() => GameStateManager.get.ChangeGameState(ItemStates.InventoryPC);

    /// <summary>Fits the part that the player holds, or shelves a console or game.</summary>
    public void Install() =>
        Belongings.StoreHeldItem(type =>
            type switch
            {
                InventoryItemType.ComputerComponent or InventoryItemType.CPU or InventoryItemType.GPU or InventoryItemType.RAM or InventoryItemType.HDD =>
                    InventorySpace.WorkbenchComputer,
                InventoryItemType.Console => InventorySpace.WorkbenchConsole,
                InventoryItemType.VideoGame => InventorySpace.WorkbenchGaming,
                _ => null,
            }
        );

    public void InsertUSB()
    {
        if (
            PlayerManager.get.EquippedItem is not { itemType: InventoryItemType.USB } held
            || Belongings.GetItemInventory(held.id, InventorySpace.Bag) is not { } stick
        )
            return;
        PlayerManager.get.UnEquipItem();
        if (ComputerSockets.ExchangeStick(stick))
            UIInventoryPC.ShowUpload(monitorUploadScreen);
    }

    /// <summary>For the chair: whoever has sat down stays there until a screen lets them go.</summary>
    public void InsertUSBAndRecord()
    {
        InsertUSB();
        StartVODCapture();
    }

    /// <inheritdoc cref="InsertUSBAndRecord"/>
    public void InstallAndLook()
    {
        Install();
        ManagePC();
    }

    public void EditVideo() => GameStateManager.get.ChangeGameState(Videos.PublishingStates.Projects);
}
