using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Core;

/// <summary>
/// The clock of the game. It moves the time with every frame, tells the world when a minute, hour, day, week, season
/// or year has changed, and takes a sleeping player to the next morning.
/// </summary>
public sealed class TimeManager : ManagerSingleton<TimeManager>
{
    public enum ETimeEvent
    {
        Minute,
        Hour,
        Day,
        Week,
        Season,
        Year,
        DayStarts,
        DayEnds,
    }

    /// <summary>The hour players see minus the internal one.</summary>
    public const int UIHourOffset = 8;

    /// <summary>Keeps the clock still inside buildings.</summary>
    [Authored]
    public bool StopTimeIndoors;

    [Authored]
    int _realSecondsPerGameHour = 42;

    [Authored]
    int _minPerHour = 60;

    [Authored]
    int _hoursPerDay = 24;

    [Authored]
    int _daysPerWeek = 7;

    [Authored]
    int _weeksPerSeason = 4;

    [Authored]
    int _seasonsPerYear = 4;

    // The internal hours at which the day and the night begin.
    [Authored]
    int _timeDayStarts;

    [Authored]
    int _timeDayEnds = 20;

    [Authored]
    int _timeExhaust = 18;

    [Authored]
    TimeEvent _eventMinute = null!;

    [Authored]
    TimeEvent _eventHour = null!;

    [Authored]
    TimeEvent _eventDay = null!;

    [Authored]
    TimeEvent _eventWeek = null!;

    [Authored]
    TimeEvent _eventSeason = null!;

    [Authored]
    TimeEvent _eventYear = null!;

    [Authored]
    TimeEvent _eventDayStarts = null!;

    [Authored]
    TimeEvent _eventDayEnds = null!;

    [Authored]
    TimeEvent _eventExhaust = null!;

    /// <summary>When it is light. Broadcast when night falls, also in the midst of a leap.</summary>
    [Authored]
    public CalendarEvent DayNightCalendar = null!;

    int _lastMinute = -1;
    int _lastHour = -1;
    int _lastDay = -1;
    int _lastWeek = -1;
    ESeasonOfYear _lastSeason;
    int _lastYear = -1;
    bool _wasLight = true;

    /// <summary>The live time. It goes on: copy it to keep it.</summary>
    public GameDateTime Time { get; private set; } = new();

    /// <summary>How fast the clock runs; X0 is a standstill.</summary>
    public ETimeScale TimeScale { get; set; } = ETimeScale.X0;

    /// <summary>A second factor, which free roam sets inside buildings.</summary>
    public ETimeScale indoorsTimeScale { get; set; } = ETimeScale.X1;

    public bool IsBeforeNoon => Time.Hour + UIHourOffset < 12;

    /// <summary>A morning has come whose start is not announced yet.</summary>
    public bool IsNewDay { get; private set; }

    public int RealSecondsPerDay => _realSecondsPerGameHour * _hoursPerDay;
    public int MinPerHour => _minPerHour;
    public int HoursPerDay => _hoursPerDay;
    public int DaysPerWeek => _daysPerWeek;
    public int WeeksPerSeason => _weeksPerSeason;
    public int SeasonsPerYear => _seasonsPerYear;
    public int HourDayStarts => _timeDayStarts;
    public int HourDayEnds => _timeDayEnds;
    public TimeEvent? EventDayStarts => _eventDayStarts;
    public bool TimeIsPaused => TimeScale == ETimeScale.X0;
    public bool IsMoreThanEndDayHour => Time.Hour >= _timeDayEnds;
    public bool IsMoreThanExhaustHour => Time.Hour >= _timeExhaust;
    public bool IsDayLight => DayNightCalendar.data is not CalendarEventData calendar || calendar.IsActiveIn(Time);
    public bool IsNightLight => !IsDayLight;

    /// <summary>The time until the next day starts, in days.</summary>
    public float TimeUntilNextDayStarts => MathF.Floor(Time.Value) + 1 + (float)_timeDayStarts / _hoursPerDay - Time.Value;

    /// <param name="day">Day of the season, from 0.</param>
    public bool IsDate(int day, ESeasonOfYear season) => Time.DayOfSeason == day && Time.Season == season;

    public TimeEvent? GetTimeEvent(ETimeEvent timeEvent) =>
        timeEvent switch
        {
            ETimeEvent.Minute => _eventMinute,
            ETimeEvent.Hour => _eventHour,
            ETimeEvent.Day => _eventDay,
            ETimeEvent.Week => _eventWeek,
            ETimeEvent.Season => _eventSeason,
            ETimeEvent.Year => _eventYear,
            ETimeEvent.DayStarts => _eventDayStarts,
            ETimeEvent.DayEnds => _eventDayEnds,
            _ => null,
        };

    protected override void InitializeImpl(Action? _onFinished)
    {
        // A saved day is played from its morning.
        Time = new GameDateTime(Math.Floor(DataManager.get.saveGame?.time ?? 0));
        _lastMinute = Time.Minute;
        // The night has announced the hour at which a saved day begins.
        _lastHour = Time.realTimeValue > 0 ? Time.Hour : -1;
        (_lastDay, _lastWeek, _lastSeason, _lastYear) = (Time.DayOfWeek, Time.WeekOfSeason, Time.Season, Time.Year);
        IsNewDay = Time.realTimeValue > 0;
        _onFinished?.Invoke();
    }

    public override void FinishInit(Action? _onFinished)
    {
        foreach (var door in Host.Scenes.FindAll<InteractiveSceneDoor>())
            door.CheckCalendar();
        _onFinished?.Invoke();
    }

    public override void OnUpdate(float deltaTime)
    {
        // A question takes the player's hands away, so it must not cost them the time of day.
        if (TimeIsPaused || HappnManager.get.IsActiveAnyHappn(checkingStopTime: true) || UIManager.get.popups.IsAsking)
            return;
        UpdateTimeValue(Time.realTimeValue + deltaTime * (int)TimeScale * (int)indoorsTimeScale / RealSecondsPerDay, sendEvents: true);
    }

    /// <summary>Lets so many days pass at once. Each kind of change is announced once.</summary>
    public void TimeLeap(float timeInterval) => UpdateTimeValue(Time.Value + timeInterval, sendEvents: true);

    /// <summary>Sets the clock to the hour at which the day ends, unless that has passed.</summary>
    public void MoveToEndDay()
    {
        if (!IsMoreThanEndDayHour)
            UpdateTimeValue(Math.Floor(Time.realTimeValue) + (double)_timeDayEnds / _hoursPerDay, sendEvents: false);
    }

    /// <summary>Goes to the next morning; the player rests meanwhile.</summary>
    public void MoveOnNextDay()
    {
        double before = Time.realTimeValue;
        UpdateTimeValue(Math.Floor(before) + 1 + (double)_timeDayStarts / _hoursPerDay, sendEvents: false);
        DataManager.get.energy.Rest((float)(Time.realTimeValue - before));
        IsNewDay = true;
    }

    /// <summary>Sleeps to the next morning. Its changes are announced by <see cref="ReCheckTimeEvents"/>.</summary>
    public void SleepNextDay(Action? onEndDay)
    {
        var scale = TimeScale;
        TimeScale = ETimeScale.X0;
        MoveToEndDay();
        MoveOnNextDay();
        onEndDay?.Invoke();
        TimeScale = scale;
    }

    /// <summary>For developers: sets the time without telling anyone.</summary>
    public void CheatForceSetTime(float ftime) => Time = new GameDateTime(ftime);

    void UpdateTimeValue(double timeValue, bool sendEvents)
    {
        Time.realTimeValue = timeValue;
        if (DataManager.get.saveGame is { } save)
            save.time = (float)timeValue;
        if (sendEvents && (!TimeIsPaused || QuorelController.Instance.OrNull()?.IsInitialized == true))
            ReCheckTimeEvents();
    }

    /// <summary>Announces each kind of change since the last call, once.</summary>
    public void ReCheckTimeEvents()
    {
        if (_lastMinute != Time.Minute)
        {
            // Only a player who roams freely is told that the day begins.
            if (IsNewDay && GameStateManager.get.IsInIdleState)
            {
                Broadcast(_eventDayStarts);
                IsNewDay = false;
            }
            _lastMinute = Time.Minute;
            Broadcast(_eventMinute);
        }
        if (_lastHour != Time.Hour)
        {
            Broadcast(_eventMinute);
            _lastHour = Time.Hour;
            Broadcast(_eventHour);
            bool wasLight = _wasLight;
            _wasLight = IsDayLight;
            if (wasLight && IsNightLight)
                Broadcast(DayNightCalendar);
            if (Time.Hour == _timeExhaust)
                Broadcast(_eventExhaust);
            if (IsMoreThanEndDayHour)
                Broadcast(_eventDayEnds);
        }
        if (_lastDay != Time.DayOfWeek)
        {
            _lastDay = Time.DayOfWeek;
            Broadcast(_eventDay);
        }
        if (_lastWeek != Time.WeekOfSeason)
        {
            _lastWeek = Time.WeekOfSeason;
            Broadcast(_eventWeek);
        }
        if (_lastSeason != Time.Season)
        {
            _lastSeason = Time.Season;
            Broadcast(_eventSeason);
        }
        if (_lastYear != Time.Year)
        {
            _lastYear = Time.Year;
            Broadcast(_eventYear);
        }
    }

    void Broadcast(GameEvent? channel)
    {
        if (channel is null)
            return;
        if (channel.data is TimeEventData payload)
            payload.Time = Time;
        Host.Guard(static channel => channel.Broadcast(), channel, this);
    }
}
