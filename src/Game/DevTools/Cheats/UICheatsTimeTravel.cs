/*
 * Lets a tester pick day, season and year, sets the clock just before that day and then ends the
 * day. The three choices hold zero-based indexes and are filled at start with today's date
 * selected.
 */
using System.Globalization;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.DevTools;

/// <summary>Sleeps into any day of the first years.</summary>
public sealed class UICheatsTimeTravel : Component
{
    /// <summary>
    /// Limits the year list; later years cannot be chosen.
    /// </summary>
    const int Years = 4;

    [Authored]
    UISlider m_dropdownDay = null!;

    [Authored]
    UISlider m_dropdownSeason = null!;

    [Authored]
    UISlider m_dropdownYear = null!;

    public void TimeTravel()
    {
        // The indexes go into GameDateTime as they are; only the log adds 1, so index 0 reads as
        // day 1.
        var (day, season, year) = (m_dropdownDay.LastSliderValue, m_dropdownSeason.LastSliderValue, m_dropdownYear.LastSliderValue);
        Log.Info($"Date selected :: Day:{day + 1}, {Seasons[season]}, Year:{year + 1}");
        // An hour before that day begins; the night does the rest.
        var target = new GameDateTime(year, season, day);
        // With 24 hours a day, a target of 30 sets the clock to about 29.96.
        TimeManager.get.CheatForceSetTime(target.Value - 1f / TimeManager.get.HoursPerDay);
        GameStateManager.get.ChangeGameState(FreeRoamStates.DayEnds);
    }

    /// <summary>
    /// Values of 0 or less are no real choice here. Sorting keeps the list position in line with
    /// the season index.
    /// </summary>
    static ESeasonOfYear[] Seasons => [.. Enum.GetValues<ESeasonOfYear>().Where(season => (int)season > 0).Order()];

    protected override void WhenStarted()
    {
        var clock = TimeManager.get;
        SetupDropdown(m_dropdownDay, Enumerable.Range(1, clock.DaysPerWeek * clock.WeeksPerSeason), clock.Time.DayOfSeason);
        SetupDropdown(m_dropdownSeason, Seasons, GameDateTime.SeasonToInt(clock.Time.Season));
        // In a year beyond the list the last entry is selected: index 6 becomes 3.
        SetupDropdown(m_dropdownYear, Enumerable.Range(1, Years), Math.Min(clock.Time.Year, Years - 1));
    }

    static void SetupDropdown<T>(UISlider choice, IEnumerable<T> values, int chosen)
    {
        choice.ClearValues();
        choice.AddValues(values.Select(value => Convert.ToString(value, CultureInfo.InvariantCulture)!));
        choice.SetIndex(chosen, false);
    }
}
