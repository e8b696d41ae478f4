using Clipcaster.Game.Characters;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Lends a scooter to whoever has a permit, or sits the exam for one.</summary>
public sealed class ScooterStand : InteractiveContextual
{
    [Authored]
    MissionLogic exam = null!;

    public override bool CanEnter => GameStateManager.get.currentState is not GameStateScooter && base.CanEnter;

    protected override void Execute()
    {
        var states = GameStateManager.get;
        if (!states.GetGameState<GameStateScooter>(GameStateScooter.State)!.IsAllowed)
        {
            // It comes only after some weeks.
            NotificationManager.get.AddError(MissionManager.get.WasOpened(exam) ? "_error_no_scooter_permit" : "_error_no_scooter_exam");
            return;
        }
        PlayerManager.get.UnEquipItem();
        states.ChangeGameState(GameStateScooter.State);
    }
}
