using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>A machine of the gym. Whoever has the energy pays it, takes their place and exercises.</summary>
public sealed class InteractiveExercise : InteractiveContextual
{
    /// <summary>The place to exercise at. Its trend appears after a finished exercise.</summary>
    [Authored]
    PositionAnchor place = null!;

    /// <summary>Seconds without a press after which somebody is taken to want another exercise, and not to be hammering on from the last.</summary>
    const float Breath = 1;

    double restsUntil;

    /// <summary>Two exercises may take all that is left of an evening.</summary>
    protected override string Label => EnergyDataManager.Offer(base.Label, DataManager.get.energy.GetEnergyToExercise());

    protected override void Execute()
    {
        if (Host.Clock.Time < restsUntil)
        {
            restsUntil = Host.Clock.Time + Breath;
            return;
        }
        var energy = DataManager.get.energy;
        if (!energy.ModifyEnergy(-energy.GetEnergyToExercise()))
        {
            NotificationManager.get.AddError("_error_message_not_enough_energy");
            return;
        }
        PlayerManager.get.UnEquipItem();
        GameStateManager.get.ChangeGameState(MinigameStates.Exercise);
        ((UIExercise)UIManager.get.currentScreen!).currentTrend = place.trend;
        DataManager.get.drone.GetDrone().OrNull()?.MoveOutScreen();
        Run(Rest());
        PlayerManager.get.WarpToPositionAnchor(place, applyAnchorPosition: true, () => CameraManager.get?.EnableCamera(CameraType.ActionCam, null, null));
    }

    IEnumerator<Wait?> Rest()
    {
        yield return Wait.Until(() => GameStateManager.get.currentState?.Name != MinigameStates.Exercise);
        restsUntil = Host.Clock.Time + Breath;
    }
}
