using Clipcaster.Game.Characters;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The states of the town's small games that code asks for.</summary>
public static class MinigameStates
{
    public static readonly StateName Dancing = new("GameStateDancing");
    public static readonly StateName DanceLesson = new("GameStateUnlockDance");
    public static readonly StateName Exercise = new("GameStateExerciseMinigame");

    /// <summary>Ends a game when the day is over. The player leaves their place at once, so as not to drop while on it.</summary>
    public static bool EndAtNight()
    {
        if (!TimeManager.get.IsMoreThanEndDayHour)
            return false;
        PlayerManager.get.CharacterBase!.RestorePositionAnchorImmediate();
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        return true;
    }
}
