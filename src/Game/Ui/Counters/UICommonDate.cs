/*
 * Writes the game's time and weather into whichever labels and pictures were assigned. Refresh
 * fills everything and starts listening to the day and night calendar, once the component is both
 * initialized and active. From then on MinuteEvent updates the time, while the calendar event and
 * a check in each frame update the weather. Disabling ends the listening, and enabling refreshes
 * again.
 */
using Clipcaster.Engine.Interface;
using SkiaSharp;

namespace Clipcaster.Game.Ui;

/// <summary>Time, day, season and weather. The time turns red when the day will soon be over.</summary>
public sealed class UICommonDate : QuorelInitializer, IGameEventListener
{
    /// <summary>Hours before the day's end from which the clock shows that it is late.</summary>
    const int LateHours = 4;

    [Authored]
    Label? hourText,
        dateText,
        dateAndSeasonText,
        longDateText,
        weatherText;

    [Authored]
    Picture? iconWeather,
        iconSeason;

    [Authored]
    SKColor tooLateColor = SKColors.Red;

    [Authored]
    SKColor normalColor = SKColors.White;

    [Authored]
    int minuteUpdateInterval = 15;

    bool isInitialized;
    Weather shownWeather;
    (int Day, int Hour, int Part) shownStep;

    public void UpdateTime(GameDateTime time)
    {
        dateText.OrNull()?.Text = time.GetDateString();
        dateAndSeasonText.OrNull()?.Text = time.GetShortDateString();
        UpdateHour(time);
    }

    public void UpdateWeather()
    {
        if (DataManager.get.saveGame == null)
            return;
        // Remembered so that EachFrame can tell when the weather has changed. Without a saved game
        // nothing is remembered.
        var weather = shownWeather = WeatherManager.Overhead;
        bool clearNight = WeatherManager.IsClearNight;
        if (iconWeather.Exists())
            iconWeather.Sprite = clearNight ? IconsManager.get.GetNightIcon() : IconsManager.get.GetWeatherIcon(weather);
        weatherText.OrNull()?.Text = LocaleManager.getLiteral(clearNight ? "_common_weather_night" : $"_common_weather_{weather}");
    }

    /// <summary>Content binds this to the clock's minutes.</summary>
    public void MinuteEvent(GameEventData data)
    {
        if (data is not TimeEventData { Time: var time })
            return;
        // With an interval of 15, minute 44 is part 2 and minute 45 is part 3, so the hour is
        // rewritten at 45. The long date is rewritten at each event, and a new day rewrites all
        // the time texts.
        if (StepOf(time).Day != shownStep.Day)
            UpdateTime(time);
        else if (longDateText.Exists() || StepOf(time) != shownStep)
            UpdateHour(time);
    }

    public void OnBroadcast(GameEventData data)
    {
        if (data.GetEvent() == TimeManager.get.DayNightCalendar)
            UpdateWeather();
    }

    protected override void InitImpl()
    {
        isInitialized = true;
        // If it is inactive now, WhenEnabled refreshes later; if it was enabled before this,
        // WhenEnabled did nothing. Either way the listener is added once.
        if (IsActive)
            Refresh();
    }

    protected override void WhenEnabled()
    {
        if (isInitialized)
            Refresh();
    }

    /// <summary>A happening or a graph can change the weather at any time.</summary>
    protected override void EachFrame()
    {
        if (isInitialized && shownWeather != WeatherManager.Overhead)
            UpdateWeather();
    }

    protected override void WhenDisabled()
    {
        // The time manager may already be gone when this is disabled.
        if (isInitialized)
            TimeManager.get.OrNull()?.DayNightCalendar.RemoveListener(this);
    }

    /// <summary>Everything that the texts depend on, to rewrite them only when it changes.</summary>
    (int Day, int Hour, int Part) StepOf(GameDateTime time) => ((int)time.realTimeValue, time.Hour, time.Minute / Math.Max(minuteUpdateInterval, 1));

    void UpdateHour(GameDateTime time)
    {
        shownStep = StepOf(time);
        longDateText.OrNull()?.Text = time.GetShortDateHourString();
        if (!hourText.Exists())
            return;
        hourText.Text = time.GetHourString(minuteUpdateInterval);
        // If the day ends at hour 22, hour 17 still has the normal colour and hour 18 the late
        // one.
        hourText.Colour = time.Hour < TimeManager.get.HourDayEnds - LateHours ? normalColor : tooLateColor;
    }

    void Refresh()
    {
        var clock = TimeManager.get;
        UpdateTime(clock.Time);
        if (iconSeason.Exists())
            iconSeason.Sprite = IconsManager.get.GetSeasonIcon(clock.Time.Season);
        UpdateWeather();
        clock.DayNightCalendar.AddListener(this);
    }
}
