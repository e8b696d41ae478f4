using System.Collections.Frozen;
using System.Globalization;

namespace Clipcaster.Game.Core;

public sealed partial class GameDateTime
{
    const string KEY_COMMON_YEAR = "_ui_common_year";
    const string KEY_COMMON_SEASON = "_common_season_";
    const string KEY_COMMON_DAY = "_common_day_";

    /// <summary>All that the HUD's clock ever shows, in both formats, so that its ticking makes no garbage.</summary>
    static readonly FrozenDictionary<(int Hour, int Minutes, bool Is24Hours), string> quarters = (
        from hour in Enumerable.Range(TimeManager.UIHourOffset, 24)
        from minutes in (int[])[0, 15, 30, 45]
        from is24Hours in (bool[])[false, true]
        select (hour, minutes, is24Hours)
    ).ToFrozenDictionary(time => time, time => WriteHour(time.hour, time.minutes, time.is24Hours));

    /// <summary>All texts for the time left in a mission's last two weeks, so that counting down makes no garbage either.</summary>
    sealed class Countdown
    {
        string language = "";
        FrozenDictionary<(int Days, int Hours, int Minutes), string> texts = FrozenDictionary<(int, int, int), string>.Empty;

        public string? Find((int Days, int Hours, int Minutes) length)
        {
            if (language != LocaleManager.currentLanguage)
                (language, texts) = (LocaleManager.currentLanguage, WriteCountdown());
            return texts.GetValueOrDefault(length);
        }
    }

    /// <summary>The shown time of day, in the format of the settings.</summary>
    public string GetHourString(int minuteUpdateInterval = 1) => ClockText(GetHourUI, Minute, minuteUpdateInterval);

    /// <param name="hourUI">On the shown scale: 20.5 is 20:30.</param>
    public static string GetHourString(float hourUI, int minuteUpdateInterval)
    {
        int hour = (int)MathF.Floor(hourUI);
        return ClockText(hour, (int)MathF.Floor((hourUI - hour) * 60), minuteUpdateInterval);
    }

    /// <summary>The same as a sentence takes it. Some languages give an hour its article, and one o'clock another.</summary>
    public string GetHourInText() => InText(GetHourString());

    /// <inheritdoc cref="GetHourInText()" />
    public static string GetHourInText(int hourUI) => InText(GetHourString(hourUI, 1));

    public string GetDayOfWeek() => LocaleManager.getLiteral(KEY_COMMON_DAY + (EDayOfWeek)DayOfWeek);

    public string GetShortDayOfWeek()
    {
        string day = GetDayOfWeek();
        return day.Length > 3 ? day[..3] : day;
    }

    public static string GetSeasonString(ESeasonOfYear season) => LocaleManager.getLiteral(KEY_COMMON_SEASON + season);

    /// <summary>A day with its season, such as a birthday.</summary>
    public static string OfSeason(string day, ESeasonOfYear season) => LocaleManager.getLiteral("_common_day_of_season", day, GetSeasonString(season));

    public string GetDateString() => $"{GetShortDayOfWeek()} {DayOfSeason + 1}";

    public string GetDateStringLong() => $"{GetDayOfWeek()} {DayOfSeason + 1}";

    /// <summary>So short that it fits under the clock.</summary>
    public string GetShortDateString() => $"{GetDateString()}, {GetSeasonString(Season)}";

    public string GetShortDateYearString() => $"{GetShortDateString()}, {YearText}";

    public string GetShortDateHourString() => $"{GetDateString()}, {GetHourString()}";

    /// <summary>It stands alone, and so begins with a capital also in languages that write their days without.</summary>
    public string GetfullDateSeasonString()
    {
        string date = OfSeason(GetDateStringLong(), Season);
        return $"{char.ToUpper(date[0], CultureInfo.CurrentCulture)}{date[1..]}, {YearText}";
    }

    public string GetDateSeasonYearString() => $"{OfSeason(LocaleManager.formatNumber(DayOfSeason + 1), Season)}, {YearText}";

    /// <summary>A length of time in game days as minutes.</summary>
    public static float TimeToMinutes(float time) => Clock is { } clock ? clock.MinPerHour * clock.HoursPerDay * time : 0;

    /// <summary>A length of time in game days, rounded up to a quarter of an hour.</summary>
    public static (int Days, int Hours, int Minutes) GetDaysHoursMinutes(float time)
    {
        int minutes = (int)TimeToMinutes(Math.Max(time, 0));
        int quarters = (minutes + 14) / 15;
        return (quarters / 96, quarters / 4 % 24, quarters % 4 * 15);
    }

    /// <summary>Such as "1D 12H 00M" or "5H 30M" in English.</summary>
    public static string TimeToHoursAndMinutes(float time) => WriteLength(GetDaysHoursMinutes(time), withMinutes: true);

    /// <summary>The same without minutes once it is a day or more.</summary>
    public static string TimeToHoursAndMinutesSimplified(float time)
    {
        var (days, hours, minutes) = GetDaysHoursMinutes(time);
        var length = (days, hours, days >= 1 ? 0 : minutes);
        return GameHost.Current.Get<Countdown>().Find(length) ?? WriteLength(length, withMinutes: days < 1);
    }

    string YearText => $"{LocaleManager.getLiteral(KEY_COMMON_YEAR)} {LocaleManager.formatNumber(Year + 1)}";

    static bool Is24Hours => SettingsManager.GameSettings.CurrentFormatHour != FormatHour.Format12h;

    /// <param name="hour">Counts on past midnight: 25 is 01:00.</param>
    /// <param name="interval">The minutes are rounded down to a multiple of this.</param>
    static string ClockText(int hour, int minute, int interval)
    {
        minute -= minute % Math.Max(interval, 1);
        return quarters.GetValueOrDefault((hour, minute, Is24Hours)) ?? WriteHour(hour, minute, Is24Hours);
    }

    static string InText(string clock) =>
        LocaleManager.getLiteral(clock.TrimStart('0').StartsWith("1:", StringComparison.Ordinal) ? "_hour_one_in_text" : "_hour_in_text", clock);

    static string WriteHour(int hour, int minutes, bool is24Hours) =>
        is24Hours ? $"{hour % 24:00}:{minutes:00}" : $"{(hour % 12 == 0 ? 12 : hour % 12)}:{minutes:00}{(hour is >= 12 and < 24 ? "pm" : "am")}";

    static FrozenDictionary<(int Days, int Hours, int Minutes), string> WriteCountdown() =>
        (
            from days in Enumerable.Range(0, 14)
            from hours in Enumerable.Range(0, 24)
            from minutes in days == 0 ? (int[])[0, 15, 30, 45] : [0]
            select (days, hours, minutes)
        ).ToFrozenDictionary(length => length, length => WriteLength(length, withMinutes: length.days < 1));

    static string WriteLength((int Days, int Hours, int Minutes) length, bool withMinutes)
    {
        string text = LocaleManager.getLiteral("_length_hours", $"{length.Hours}");
        if (length.Days >= 1)
            text = $"{LocaleManager.getLiteral(length.Days == 1 ? "_length_day" : "_length_days", $"{length.Days}")} {text}";
        return withMinutes ? $"{text} {LocaleManager.getLiteral("_length_minutes", $"{length.Minutes:00}")}" : text;
    }
}
