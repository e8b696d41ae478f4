using Clipcaster.Game.Characters;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Lends a scooter to whoever has a permit, or sits the exam for one.</summary>
public sealed class ScooterStand : InteractiveContextual
{
    public override bool CanEnter => GameStateManager.get.currentState is not GameStateScooter && base.CanEnter;

    protected override void Execute()
    {
        var states = GameStateManager.get;
        if (!states.GetGameState<GameStateScooter>(GameStateScooter.State)!.IsAllowed)
        {
            // The exam is a mission, which comes after some weeks.
            bool hasExam = DataManager.get.db.MissionState.First(state => state.mission_name == "side_scooter") != null;
            NotificationManager.get.AddError(hasExam ? "_error_no_scooter_permit" : "_error_no_scooter_exam");
            return;
        }
        PlayerManager.get.UnEquipItem();
        states.ChangeGameState(GameStateScooter.State);
    }
}
