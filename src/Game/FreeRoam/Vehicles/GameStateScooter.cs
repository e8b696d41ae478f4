using Clipcaster.Game.Input;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Riding one of the town's scooters, which takes both hands. During the exam there is nothing to do but ride, or get off.</summary>
public sealed class GameStateScooter : GameStateVehicleBase
{
    public static readonly StateName State = new("GameStateScooter");

    /// <summary>The name of the exam's happening.</summary>
    [Authored]
    AssetName<HappnConfig> scooterExam;

    /// <summary>1 while the player rides.</summary>
    [Authored]
    GlobalVars scooterMountVariable = new();

    bool isRiding;

    public bool IsExamOn => HappnManager.get.Find(scooterExam) != null;

    protected override bool MayRide => base.MayRide && Player.EquippedItem == null;

    public override void OnExitImpl()
    {
        base.OnExitImpl();
        if (!isRiding)
            return;
        isRiding = false;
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
            AddGettingOff();
            // Without the HUD nothing names that key, so the one for the pause does it too.
            Add(InputManager.inputs.Walking.ShowPause, OnReallyUnequip);
            UIManager.get.HideHUD();
            UIManager.get.ToggleIndependentVirtualJoystick(true);
            InputManager.get.RestoreInputs();
        }
        DataManager.get.db.Variable.SetVariable(scooterMountVariable, 1);
    }
}
