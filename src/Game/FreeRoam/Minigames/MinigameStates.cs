namespace Clipcaster.Game.FreeRoam;

/// <summary>The states of the town's small games that code asks for.</summary>
public static class MinigameStates
{
    public static readonly StateName Dancing = new("GameStateDancing");
    public static readonly StateName DanceLesson = new("GameStateUnlockDance");
    public static readonly StateName Exercise = new("GameStateExerciseMinigame");
}
