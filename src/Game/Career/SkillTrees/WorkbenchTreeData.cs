using Clipcaster.Engine.Interface;
using Clipcaster.Game.House;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Career;

/// <summary>The tree of one workbench: unlocking it gives the workbench, and its tiers improve it.</summary>
public sealed class WorkbenchTreeData : TreeData
{
    /// <summary>Seconds after which the player has the controls back, should the editor not open.</summary>
    const float EditorPatience = 2;

    [Authored]
    public ItemID workbenchID { get; private set; } = new();

    [Authored]
    public Sprite icon { get; private set; } = null!;

    [Authored]
    LocaleKey description = new();

    [Authored]
    public WorkbenchTreeUnlockCondition unlockCondition { get; private set; } = new();

    /// <summary>The room that the workbench comes with.</summary>
    [Authored]
    public Dictionary<WorkbenchParamKey, int> parameters { get; private set; } = [];

    /// <summary>The room of the workbench now, with everything added since it was bought.</summary>
    public Dictionary<WorkbenchParamKey, int> PresentRoom =>
        parameters.ToDictionary(room => room.Key, room => Math.Max(room.Value, Db.WorkbenchConfig.GetConfigValue(room.Key)));

    public string Description => description.locale;

    /// <summary>The deepest tier owned, from 0; -1 without any.</summary>
    public int Level => Nodes.Count(tier => tier.IsUnlocked) - 1;

    /// <summary>The deepest tier that was bought here.</summary>
    public int PaidLevel => Db.WorkbenchesTiers.GetWorkbenchTierLvl(workbenchID);

    public bool CanBeUnlocked => unlockCondition.IsScreenplayUnlocked();
    public bool IsUnlocked => Db.WorkbenchesTiers.GetByID(workbenchID.ToString()) != null;
    public bool IsPlaced => Belongings.HasItem(workbenchID, InventorySpace.HomeSpace);

    /// <summary>Also true of the computer, which the home comes with.</summary>
    public bool IsBought => IsUnlocked || IsPlaced || Belongings.HasItem(workbenchID, InventorySpace.WorkbenchUnused);

    static DAO Db => DataManager.get.db;
    static InventoryManager Belongings => DataManager.get.inventory;

    /// <summary>Room never shrinks, whatever the order of purchases.</summary>
    public static void Grant(Dictionary<WorkbenchParamKey, int> parameters)
    {
        foreach (var (key, value) in parameters)
            Db.WorkbenchConfig.SetConfigValue(key, value, only_if_better: true);
    }

    public static bool IsGranted(KeyValuePair<WorkbenchParamKey, int> room) => Db.WorkbenchConfig.GetConfigValue(room.Key) >= room.Value;

    public ResultCanBuySmth CanAffortIt() => unlockCondition.CanAffortIt();

    public void Equip() => Grant(parameters);

    /// <summary>Buys the workbench, which then waits to be installed. One that the player has costs nothing.</summary>
    public bool TryUnlockTree()
    {
        if (!IsBought)
        {
            if (!CanBeUnlocked || !unlockCondition.Price.TryPay())
                return false;
            Db.Inventory.AddItem(workbenchID, 1, InventorySpace.WorkbenchUnused, is_new: false, addNotification: false, checkClothDuplication: false);
        }
        Db.WorkbenchesTiers.AddWorkbenchTierLvl(workbenchID, WorkbenchesTiersDAO.LockedLevel);
        Equip();
        UpdateNodes();
        return true;
    }

    /// <summary>Hands the workbench to the home's editor, or says why that cannot be.</summary>
    public void InstallWorkbench()
    {
        if (!DataManager.get.house.HasPlaceForWorkbench())
            NotificationManager.get.AddError("_ui_housing_workbench_limit");
        else if (SceneManager.get.currentScene != SceneType.Home_Basic)
            NotificationManager.get.AddError("_error_can_not_install_workbench");
        else if (Inventory.LoadItemPrefab(workbenchID) is { } item && Belongings.MoveFurnitureToHomeSpace(item, InventorySpace.WorkbenchUnused, -1))
            TimeManager.get.Run(WaitForEditor());
    }

    static IEnumerator<Wait?> WaitForEditor()
    {
        InputManager.get.PauseInputs();
        for (
            float waited = 0;
            waited < EditorPatience && GameStateManager.get.currentState?.Name != HouseStates.Edit.ToString();
            waited += GameHost.Current.Clock.RealDelta
        )
            yield return null;
        InputManager.get.RestoreInputs();
    }
}
