namespace Clipcaster.Game.FreeRoam;

/// <summary>
/// Who is still about when the day ends falls asleep on the spot. The hour is _timeDayEnds in TimeManager.cs; what it costs is in
/// Theft.cs.
/// </summary>
public abstract partial class GameStateIdleBase
{
    bool dayEndedUnderLock;

    /// <summary>The clock's event for the hour at which the player falls asleep on the spot.</summary>
    [Authored]
    TimeEvent timeEventDayEnds = null!;

    public virtual void OnBroadcast(GameEventData data)
    {
        if (data.GetEvent() != timeEventDayEnds)
            return;
        dayEndedUnderLock = lockInput;
        if (!lockInput)
            GameStateManager.get.ChangeGameState(FreeRoamStates.Faint);
    }

    /// <summary>Whether it is so late that the player falls asleep on the spot.</summary>
    public static bool CheckFaintPlayer()
    {
        if (!TimeManager.get.IsMoreThanEndDayHour)
            return false;
        GameStateManager.get.ChangeGameState(FreeRoamStates.Faint);
        return true;
    }
}
