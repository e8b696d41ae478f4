using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Items;

/// <summary>The open computer beside the bag: parts go in and out, and broken ones into the bin.</summary>
public sealed class UIInventoryPC : UIInventoryBase
{
    const InventorySpace Computer = InventorySpace.WorkbenchComputer;

    const float UploadSeconds = 8;

    string? starting_usb;

    /// <summary>The sockets for each kind of part.</summary>
    [Authored]
    Dictionary<InventoryItemType, UIStorageSpace> sockets = [];

    /// <summary>The case that stands in the home.</summary>
    [Authored]
    Picture pcImage = null!;

    [Authored]
    Label pcName = null!;

    /// <summary>Shown when the case takes no more extensions.</summary>
    [Authored]
    SceneObject pcNameFull = null!;

    /// <summary>The screen on the monitor when a stick has been plugged in or taken out.</summary>
    [Authored]
    Template monitorUploadScreen = null!;

    protected override IEnumerable<UIStorageSpace> Grids => [m_bagStorage, .. sockets.Values];

    /// <summary>The stick that is plugged in, if there is one.</summary>
    internal static string? InstalledStick => Belongings.GetInventoryByType(Computer, InventoryItemType.USB).FirstOrDefault()?.id_item;

    public static void ShowUpload(Template? screen) => UIManager.get.monitorScreens.ShowScreen(screen, MonitorScreenID.PC, 0, UploadSeconds);

    public void MoveItem()
    {
        if (FocusItem?.Row is not { } row)
            return;
        if (row.item_state == ItemState.Broken)
            Belongings.UseUp(row);
        else
            Belongings.MoveOrRefuse(row, row.space == InventorySpace.Bag ? Computer : InventorySpace.Bag);
    }

    public void OnClicKUpgradePC() => GameStateManager.get.ChangeGameState(ItemStates.Skills);

    protected override void Initialize()
    {
        ComputerSockets.UpdateLevel();
        starting_usb = InstalledStick;
        m_bagStorage.Setup(this, InventorySpace.Bag, slot => slot.Row == null || sockets.ContainsKey(slot.Row.type));
        foreach (var grid in sockets.Values)
            grid.Setup(this, Computer, _ => true);

        var shell = Belongings.GetInventoryByType(InventorySpace.HomeSpace, InventoryItemType.Case).Find(row => row.equiped);
        pcImage.Sprite = shell?.LoadItem()?.GetIcon(shell.skin_variant);
        pcName.Text = shell?.item?.id.Locale ?? "";
        pcNameFull.SetActive(ComputerSockets.IsFullyExtended);
        if (!ComputerSockets.IsFullyExtended)
            shortcuts.ShowShortcut(Keys.AlternateButton2, "_ui_shortcuts_upgrade", OnClicKUpgradePC);
    }

    protected override void FillGrids()
    {
        m_bagStorage.Show(data.inventory, data.numSlots);
        foreach (var (type, grid) in sockets)
            grid.Show(Belongings.GetInventoryByType(Computer, type), ComputerSockets.CountFor(type), ignorePositions: true);
    }

    protected override (string Label, Action Do)? SelectActionFor(UIInventoryItem slot, Item item) =>
        (slot.Row!.item_state == ItemState.Broken ? "_ui_shortcuts_discard" : "_ui_shortcuts_move", MoveItem);

    protected override void GoBack()
    {
        if (InstalledStick != starting_usb)
            ShowUpload(monitorUploadScreen);
        base.GoBack();
    }
}
