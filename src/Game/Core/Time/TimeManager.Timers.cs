namespace Clipcaster.Game.Core;

public sealed partial class TimeManager
{
    readonly List<TimerData> timers = [];
    readonly List<TimerData> timersToRemove = [];

    /// <summary>A call that waits for its moment of the game.</summary>
    public sealed class TimerData(float alertTime, Action? alertAction)
    {
        public float alertTime { get; } = alertTime;
        public Action? alertAction { get; internal set; } = alertAction;
    }

    /// <summary>Calls back once, so many game days from now. The answer serves to cancel it.</summary>
    public TimerData CreateNewTimeAlert(float _in_time, Action? _alert_action)
    {
        var timer = new TimerData(Time.Value + _in_time, _alert_action);
        timers.Add(timer);
        return timer;
    }

    /// <summary>The timer goes with the next check. If it is due by then, it still fires.</summary>
    public void CancelTimer(TimerData? timer)
    {
        if (timer != null && timers.Contains(timer))
            timersToRemove.Add(timer);
    }

    void CheckTimerActions()
    {
        bool any = timersToRemove.Count > 0;
        foreach (var timer in timers)
            any |= timer.alertTime <= Time.Value;
        if (any)
            CallTimerActions();
    }

    void CallTimerActions()
    {
        foreach (var timer in timers.Where(timer => timer.alertTime <= Time.Value).Reverse().ToArray())
        {
            timersToRemove.Add(timer);
            var action = timer.alertAction;
            // An action that moves the time checks the timers again.
            timer.alertAction = null;
            try
            {
                action?.Invoke();
            }
            catch (Exception exception)
            {
                Log.Error("Time alert exception :: " + exception);
            }
        }
        timers.RemoveAll(timersToRemove.Contains);
        timersToRemove.Clear();
    }
}
