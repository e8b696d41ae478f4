namespace Clipcaster.Game.FreeRoam;

/// <summary>The states of everyday life that code asks for.</summary>
public static class FreeRoamStates
{
    public static readonly StateName Idle = new("GameStateIdle");
    public static readonly StateName Sitting = new("GameStateSitting");
    public static readonly StateName NoControl = new("GameStateNoControl");
    public static readonly StateName Faint = new("GameStatePlayAnimFaint");
    public static readonly StateName DayEnds = new("GameStateDayEnds");
    public static readonly StateName WakeUp = new("GameStateWakeUp");
    public static readonly StateName Phone = new("GameStateUIMobile");
    public static readonly StateName Pause = new("GameStateUIMobileMenu");
    public static readonly StateName Settings = new("GameStateUISettings");
    public static readonly StateName Credits = new("GameStateUICredits");
    public static readonly StateName Note = new("GameStateReadItem");
    public static readonly StateName Cheats = new("GameStateCheats");
}
