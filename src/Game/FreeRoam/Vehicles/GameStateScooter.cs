using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Riding one of the town's scooters, which takes both hands. During the exam there is nothing to do but ride, or get off.</summary>
public sealed class GameStateScooter : GameStateVehicleBase
{
    public static readonly StateName State = new("GameStateScooter");

    /// <summary>The name of the exam's happening.</summary>
    [Authored, Provides]
    AssetName<HappnConfig> scooterExam;

    /// <summary>The variable that is 1 while the player rides.</summary>
    [Authored, Provides]
    GlobalVars scooterMountVariable = new();

    [Authored]
    Template examScreen = null!;

    UIScooterExam? exam;
    bool isRiding;

    /// <summary>Without a permit, a scooter is only for the exam and stays on its square.</summary>
    public bool IsAllowed => IsExamOn || DataManager.get.inventory.HasItem(ScooterPermit.Item, InventorySpace.Wallet);

    protected override bool MayRide => base.MayRide && IsAllowed && Player.EquippedItem == null;

    bool IsExamOn => HappnManager.get.Find(scooterExam) != null;

    public override void OnExitImpl()
    {
        base.OnExitImpl();
        if (!isRiding)
            return;
        isRiding = false;
        exam.OrNull()?.Object.Destroy();
        UIManager.get.ToggleIndependentVirtualJoystick(false);
        DataManager.get.db.Variable.SetVariable(scooterMountVariable, 0);
    }

    protected override void OnReallyEnterImp()
    {
        base.OnReallyEnterImp();
        isRiding = true;
        if (IsExamOn)
        {
            RemoveInputs();
            exam = examScreen.Instantiate<UIScooterExam>()!;
            exam.OfferGettingOff(OnReallyUnequip);
            // The key for the pause leaves, as in every other game of the town.
            Add(InputManager.inputs.Walking.ShowPause, OnReallyUnequip);
            UIManager.get.HideHUD();
            UIManager.get.ToggleIndependentVirtualJoystick(true);
            InputManager.get.RestoreInputs();
        }
        DataManager.get.db.Variable.SetVariable(scooterMountVariable, 1);
    }
}
