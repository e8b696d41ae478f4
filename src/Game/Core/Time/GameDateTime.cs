/*
 * Keeps a moment as one double, counted in days, and works out minute, hour, day, week, season and
 * year from it at each reading. The lengths of these units come from the running TimeManager, so a
 * reading depends on its settings as well as on the number. The constructor from calendar parts
 * goes the other way and adds the parts up to days. Comparison, equality and hash use the number
 * alone and need no clock. The number can be set, so whoever shares an instance sees it move; the
 * copying constructor gives a separate one.
 */
using System.Globalization;

namespace Clipcaster.Game.Core;

/// <summary>
/// A moment of the game: days since its start, the fraction being the time of day. Days begin at internal hour 0,
/// which players see as 08:00. All rules use internal hours; only texts show the others.
/// Without a clock every calendar reading is 0.
/// </summary>
public sealed partial class GameDateTime : IComparable<GameDateTime>, IEquatable<GameDateTime>
{
    public GameDateTime() { }

    public GameDateTime(double time) => realTimeValue = time;

    /// <summary>
    /// A null source gives time 0, the start of the game.
    /// </summary>
    public GameDateTime(GameDateTime? other) => realTimeValue = other?.realTimeValue ?? 0;

    /// <param name="season">0 to 3, spring to winter.</param>
    public GameDateTime(int year, int season, int day = 0, int hour = 0, int minute = 0)
    {
        if (Clock is not { } clock)
            return;
        // Negative parts count as 0. With 7 days, 4 weeks, 4 seasons and 24 hours, year 1, season
        // 2, day 3, hour 12 gives 28 * (4 + 2) + 3 + 0.5 = 171.5. The casts to double keep the
        // fractions of a day from being cut to 0.
        realTimeValue =
            clock.DaysPerWeek * clock.WeeksPerSeason * (clock.SeasonsPerYear * Math.Max(year, 0) + Math.Max(season, 0))
            + Math.Max(day, 0)
            + (double)Math.Max(hour, 0) / clock.HoursPerDay
            + (double)Math.Max(minute, 0) / (clock.MinPerHour * clock.HoursPerDay);
    }

    /// <summary>
    /// SeasonToInt turns no season, or several combined, into 0, which is spring.
    /// </summary>
    public GameDateTime(int year, ESeasonOfYear season, int day = 0, int hour = 0, int minute = 0)
        : this(year, SeasonToInt(season), day, hour, minute) { }

    public double realTimeValue { get; set; }

    /// <summary>
    /// Passes through float, so a time written back from here can differ slightly from the double
    /// and no longer equal it.
    /// </summary>
    public float Value
    {
        get => (float)realTimeValue;
        set => realTimeValue = value;
    }

    public int Minute => Clock is { } clock ? Read(realTimeValue * clock.HoursPerDay * clock.MinPerHour, clock.MinPerHour) : 0;

    /// <summary>The internal hour, 0 to 23.</summary>
    public int Hour => Clock is { } clock ? Read(realTimeValue * clock.HoursPerDay, clock.HoursPerDay) : 0;

    /// <summary>The day of the week; 0 is Monday.</summary>
    public int DayOfWeek => Clock is { } clock ? Read(realTimeValue, clock.DaysPerWeek) : 0;

    public int DayOfSeason => Clock is { } clock ? Read(realTimeValue, clock.DaysPerWeek * clock.WeeksPerSeason) : 0;
    public int DayOfYear => Clock is { } clock ? Read(realTimeValue, clock.DaysPerWeek * clock.WeeksPerSeason * clock.SeasonsPerYear) : 0;
    public int WeekOfSeason => Clock is { } clock ? Read(realTimeValue / clock.DaysPerWeek, clock.WeeksPerSeason) : 0;
    public int WeekOfYear => Clock is { } clock ? Read(realTimeValue / clock.DaysPerWeek, clock.WeeksPerSeason * clock.SeasonsPerYear) : 0;

    /// <summary>
    /// The index becomes a single bit, so that it can be tested against a set of seasons: index 2
    /// gives 4.
    /// </summary>
    public ESeasonOfYear Season =>
        Clock is { } clock ? (ESeasonOfYear)(1 << Read(realTimeValue / clock.DaysPerWeek / clock.WeeksPerSeason, clock.SeasonsPerYear)) : 0;

    /// <summary>
    /// Counts from 0 and does not wrap, unlike the other readings.
    /// </summary>
    public int Year => Clock is { } clock ? (int)MathF.Floor((float)(realTimeValue / clock.DaysPerWeek / clock.WeeksPerSeason / clock.SeasonsPerYear)) : 0;

    /// <summary>The shown hour without wrapping, 8 to 31.</summary>
    public int GetHourUI => Hour + TimeManager.UIHourOffset;

    static TimeManager? Clock => TimeManager.get;

    /// <summary>0 to 3, spring to winter.</summary>
    public static int SeasonToInt(ESeasonOfYear season) =>
        season switch
        {
            ESeasonOfYear.Summer => 1,
            ESeasonOfYear.Autumn => 2,
            ESeasonOfYear.Winter => 3,
            _ => 0,
        };

    public int CompareTo(GameDateTime? other) => other is null ? 1 : realTimeValue.CompareTo(other.realTimeValue);

    public bool Equals(GameDateTime? other) => other is not null && realTimeValue == other.realTimeValue;

    public override bool Equals(object? obj) => Equals(obj as GameDateTime);

    /// <summary>
    /// Follows the settable time, so an instance must not change while it is a key in a hash table.
    /// </summary>
    public override int GetHashCode() => realTimeValue.GetHashCode();

    public override string ToString() => realTimeValue.ToString(CultureInfo.CurrentCulture);

    // A missing time is earlier than any other.
    public static bool operator ==(GameDateTime? a, GameDateTime? b) => a is null ? b is null : a.Equals(b);

    public static bool operator !=(GameDateTime? a, GameDateTime? b) => !(a == b);

    public static bool operator <(GameDateTime? a, GameDateTime? b) => b is not null && (a is null || a.CompareTo(b) < 0);

    public static bool operator <=(GameDateTime? a, GameDateTime? b) => b is not null && (a is null || a.CompareTo(b) <= 0);

    public static bool operator >(GameDateTime? a, GameDateTime? b) => b is null || (a is not null && a.CompareTo(b) > 0);

    public static bool operator >=(GameDateTime? a, GameDateTime? b) => b is null || (a is not null && a.CompareTo(b) >= 0);

    /// <summary>
    /// Gives the whole part of the remainder within the cycle. Day 1.5 is hour 36, and 36 - 1 * 24
    /// = 12. Floor rounds down, so a negative value wraps too: hour -6 gives 18.
    /// </summary>
    static int Read(double value, int cycle)
    {
        float single = (float)value;
        return (int)Math.Clamp(single - MathF.Floor(single / cycle) * cycle, 0, cycle);
    }
}
