namespace Clipcaster.Game.World;

/// <summary>Does one thing when a calendar event begins and another when it is over.</summary>
public sealed class CalendarBehaviour : QuorelInitializer
{
    bool _isActiveEvent;

    [Authored]
    CalendarEvent _calendarEvent = null!;

    [Authored]
    AuthoredEvent _actionActive = new();

    [Authored]
    AuthoredEvent _actionDeactive = new();

    public AuthoredEvent ActionActive => _actionActive;
    public AuthoredEvent ActionDeactive => _actionDeactive;

    public bool IsCalendarEventAvailable(GameDateTime time) => _calendarEvent.data is CalendarEventData calendar && calendar.IsActiveIn(time);

    public void ActiveCalendarEvent(bool isActive, bool forceUpdate = false)
    {
        if (!forceUpdate && isActive == _isActiveEvent)
            return;
        _isActiveEvent = isActive;
        (isActive ? _actionActive : _actionDeactive).Invoke();
    }

    public void OnTimeUpdated(GameEventData data)
    {
        if (data is TimeEventData { Time: var time })
            ActiveCalendarEvent(IsCalendarEventAvailable(time));
    }

    protected override void InitImpl()
    {
        if (_calendarEvent.data is not CalendarEventData)
        {
            Enabled = false;
            return;
        }
        var clock = TimeManager.get;
        ActiveCalendarEvent(IsCalendarEventAvailable(clock.Time), forceUpdate: true);
        if (clock.GetTimeEvent(TimeManager.ETimeEvent.Minute) is { } minute)
            Object.Add<GameEventListener>().SetEvent(minute, OnTimeUpdated);
    }
}
