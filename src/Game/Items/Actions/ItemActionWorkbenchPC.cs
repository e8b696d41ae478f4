using Clipcaster.Engine.Cameras;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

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

    public void InsertUSB() => PlugIn();

    /// <summary>For the chair: whoever has sat down looks at what is on the stick and stays there until a screen lets them go.</summary>
    public void InsertUSBAndRecord()
    {
        if (PlugIn() && MonitorScreen.Nearest(MonitorScreenID.PC, Object.Position) is { } monitor)
            Run(LookAndRecord(monitor));
        else
            StartVODCapture();
    }

    /// <summary>For the chair: whoever has sat down stays there until a screen lets them go.</summary>
    public void InstallAndLook()
    {
        Install();
        ManagePC();
    }

    public void EditVideo() => GameStateManager.get.ChangeGameState(Videos.PublishingStates.Projects);

    bool PlugIn()
    {
        if (
            PlayerManager.get.EquippedItem is not { itemType: InventoryItemType.USB } held
            || Belongings.GetItemInventory(held.id, InventorySpace.Bag) is not { } stick
        )
            return false;
        PlayerManager.get.UnEquipItem();
        if (!ComputerSockets.ExchangeStick(stick))
            return false;
        UIInventoryPC.ShowUpload(monitorUploadScreen);
        return true;
    }

    IEnumerator<Wait?> LookAndRecord(MonitorScreen monitor)
    {
        const float Seconds = 6.6f;
        GameStateManager.get.ChangeGameState(FreeRoamStates.NoControl);
        var view = new SceneObject("View of the stick's pictures");
        view.SetActive(false);
        view.Position = monitor.Glass.ToWorld(monitor.cameraPositionOffset);
        view.LookAt(monitor.Glass.Position);
        var camera = view.Add<VirtualCamera>();
        (camera.Priority, camera.FieldOfView, camera.AvoidsWalls) = (20, monitor.finalFOV, false);
        view.SetActive(true);
        yield return Wait.Seconds(Seconds);
        view.Destroy();
        StartVODCapture();
    }
}
