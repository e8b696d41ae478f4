namespace Clipcaster.Game.Core;

/// <summary>
/// A window of game time, as content describes it. The simple style is a range of days, seasons and years;
/// the advanced one lists hours, days of the week, weeks, seasons and years that must all fit.
/// </summary>
public sealed class TimeFrame
{
    [Authored]
    public ETimeFrameStyle _timeFrameStyle = ETimeFrameStyle.Advanced;

    // The fields of the style Simple. Days and years count from 1; 0 leaves that end open.
    [Authored]
    public int _startDay;

    [Authored]
    public ESeasonOfYear _startSeason;

    [Authored]
    public int _startYear;

    [Authored]
    public int _endDay;

    [Authored]
    public ESeasonOfYear _endSeason;

    [Authored]
    public int _endYear;

    /// <summary>Advanced: turns the result around. A window across the start of the day is written this way.</summary>
    [Authored]
    public bool _reverseTime;

    [Authored]
    public bool _specifiedHour;

    /// <summary>The internal hour at which the window opens.</summary>
    [Authored]
    public int _startHour;

    /// <summary>The internal hour at which the window closes.</summary>
    [Authored]
    public int _finalHour = 24;

    [Authored]
    public bool _specifiedDay;

    [Authored]
    public List<EDayOfWeek> _days = [];

    [Authored]
    public bool _specifiedWeek;

    /// <summary>Weeks of the season, from 0.</summary>
    [Authored]
    public List<int> _weeks = [];

    [Authored]
    public bool _specifiedSeason;

    [Authored]
    public ESeasonOfYear _seasons = ESeasonOfYear.Spring | ESeasonOfYear.Summer | ESeasonOfYear.Autumn | ESeasonOfYear.Winter;

    [Authored]
    public bool _specifiedYear;

    /// <summary>From 1.</summary>
    [Authored]
    public List<int> _years = [];

    /// <summary>Whether it names hours, and they are the same on every day.</summary>
    public bool IsByHoursAlone =>
        _timeFrameStyle == ETimeFrameStyle.Advanced
        && _specifiedHour
        && !_reverseTime
        && !_specifiedDay
        && !_specifiedWeek
        && !_specifiedSeason
        && !_specifiedYear;

    /// <summary>Sets the hours as the player's clock shows them, such as "10-20" or "19-8".</summary>
    [Authored]
    public ShownHours? hours
    {
        get;
        set
        {
            field = value;
            if (value is { } window)
                (_specifiedHour, _startHour, _finalHour) = (true, window.InternalStart, window.InternalEnd);
        }
    }

    /// <summary>Sets the only days of the week, such as "Friday, Saturday".</summary>
    [Authored]
    public List<EDayOfWeek>? days
    {
        get;
        set
        {
            field = value;
            if (value != null)
                (_specifiedDay, _days) = (true, value);
        }
    }

    /// <summary>A window of hours alone, as in <c>openingHours="10-20"</c>.</summary>
    public static TimeFrame Parse(string text) => new() { hours = ShownHours.Parse(text) };

    public bool IsActiveIn(GameDateTime? time) =>
        time is not null && (_timeFrameStyle == ETimeFrameStyle.Advanced ? IsAdvancedActiveIn(time) : IsSimpleActiveIn(time));

    public List<EDayOfWeek> GetDays() => _specifiedDay ? _days : [];

    public bool IsInsideOfHour(GameDateTime? time) => time is not null && IsInsideOfHour(time.Hour);

    /// <summary>A window that closes before it opens lies across the start of the day.</summary>
    public bool IsInsideOfHour(int hour) => _startHour <= _finalHour ? _startHour <= hour && hour < _finalHour : _startHour <= hour || hour < _finalHour;

    public override string ToString()
    {
        if (_timeFrameStyle == ETimeFrameStyle.Simple)
            return $"{_startDay}/{_startSeason}/{_startYear} => {_endDay}/{_endSeason}/{_endYear}";
        string text = _specifiedHour ? $"{_startHour}h => {_finalHour}h / " : "";
        if (_specifiedDay)
            text += List(_days) + " / ";
        if (_specifiedWeek)
            text += " Weeks = " + List(_weeks) + " / ";
        if (_specifiedSeason)
            text += _seasons + " / ";
        if (_specifiedYear)
            text += " Years = " + List(_years) + " / ";
        return text;
    }

    bool IsAdvancedActiveIn(GameDateTime time)
    {
        bool match =
            (!_specifiedHour || IsInsideOfHour(time))
            && (!_specifiedDay || _days.Contains((EDayOfWeek)time.DayOfWeek))
            && (!_specifiedWeek || _weeks.Contains(time.WeekOfSeason))
            && (!_specifiedSeason || (_seasons & time.Season) == time.Season)
            && (!_specifiedYear || _years.Contains(time.Year + 1));
        return match != _reverseTime;
    }

    bool IsSimpleActiveIn(GameDateTime time)
    {
        int year = time.Year;
        if (_startYear >= 1 && year < _startYear - 1)
            return false;
        if (_endYear >= 1 && year >= _endYear)
            return false;
        // Once the first year is over, an open end means for good.
        if (_endYear == 0 && _startYear >= 1 && year >= _startYear)
            return true;
        if ((_startSeason != 0 && time.Season < _startSeason) || (_endSeason != 0 && time.Season > _endSeason))
            return false;

        var clock = TimeManager.get;
        int season = clock.DaysPerWeek * clock.WeeksPerSeason;
        int first = season * GameDateTime.SeasonToInt(_startSeason) + Math.Max(_startDay - 1, 0);
        int last = season * (_endSeason == 0 ? 3 : GameDateTime.SeasonToInt(_endSeason)) + (_endDay >= 1 ? _endDay : season) - 1;
        if (_endYear >= 1 || _startYear >= 1)
        {
            long days = season * clock.SeasonsPerYear;
            long day = (long)time.realTimeValue;
            return days * Math.Max(_startYear - 1, 0) + first <= day && day <= days * (_endYear >= 1 ? _endYear - 1 : 999999) + last;
        }
        if (_startSeason == 0 && _endSeason == 0)
            return (_startDay < 1 || time.DayOfSeason >= _startDay - 1) && (_endDay < 1 || time.DayOfSeason < _endDay);
        return first <= time.DayOfYear && time.DayOfYear <= last;
    }

    static string List<T>(IEnumerable<T> items) => string.Concat(items.Select(item => item + ", "));
}
