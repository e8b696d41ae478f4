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
            NotificationManager.get.AddError("_error_no_scooter_permit");
            return;
        }
        PlayerManager.get.UnEquipItem();
        states.ChangeGameState(GameStateScooter.State);
    }
}
