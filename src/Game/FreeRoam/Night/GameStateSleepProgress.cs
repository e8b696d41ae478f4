namespace Clipcaster.Game.FreeRoam;

/// <summary>The player puts out the light and falls asleep, which ends the day.</summary>
public sealed class GameStateSleepProgress : GameStateWorkProgress
{
    [Authored]
    GenericEvent? switchHouseLightsOff;

    [Authored]
    GenericEvent? resetHouseLights;

    public override void OnEnterImpl()
    {
        switchHouseLightsOff?.Broadcast();
        base.OnEnterImpl();
    }

    protected override bool OnProgressCompleted()
    {
        GameStateManager.get.ChangeGameState(FreeRoamStates.DayEnds);
        return false;
    }

    protected override void OnCancelProgress() => resetHouseLights?.Broadcast();
}
