using Clipcaster.Game.Core;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The player falls asleep, which ends the day.</summary>
public sealed class GameStateSleepProgress : GameStateWorkProgress
{
    protected override bool OnProgressCompleted()
    {
        GameStateManager.get.ChangeGameState("GameStateDayEnds");
        return false;
    }
}
