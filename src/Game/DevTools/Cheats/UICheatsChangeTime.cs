/*
 * Keeps a slider of internal hours and a list of displayed hours in step, and moves the clock only
 * when ChangeTime is called. Each control updates the other when it changes, with list index 0
 * standing for HourDayStarts.
 */
using System.Globalization;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.DevTools;

/// <summary>Sets the hour of today, without telling the world that time has passed.</summary>
public sealed class UICheatsChangeTime : Component
{
    /// <summary>Sets the internal hour.</summary>
    [Authored]
    Slider m_slider = null!;

    /// <summary>Sets the hour as players see it.</summary>
    [Authored]
    UISlider m_dropdown = null!;

    static TimeManager Clock => TimeManager.get;

    /// <summary>
    /// Time counts in days, so the floor keeps today and the fraction is replaced. With 24 hours a
    /// day, 12.75 and slider hour 9 give 12 + 9/24 = 12.375.
    /// </summary>
    public void ChangeTime() => Clock.CheatForceSetTime(MathF.Floor(Clock.Time.Value) + MathF.Floor(m_slider.Value) / Clock.HoursPerDay);

    public void OnUpdateSlider(float value) => m_dropdown.SetIndex((int)value - Clock.HourDayStarts, false);

    public void OnUpdateDropdown(int index) => m_slider.SetSilently(index + Clock.HourDayStarts);

    protected override void WhenStarted()
    {
        (m_slider.Minimum, m_slider.Maximum) = (Clock.HourDayStarts, Clock.HourDayEnds);
        m_dropdown.ClearValues();
        // Only the label is shifted and wrapped; the position in the list still follows the
        // internal hour.
        for (int hour = Clock.HourDayStarts; hour <= Clock.HourDayEnds; hour++)
            m_dropdown.AddValue(((hour + TimeManager.UIHourOffset) % Clock.HoursPerDay).ToString(CultureInfo.InvariantCulture));
        m_slider.SetSilently(Clock.Time.Hour);
        // The slider was set silently, so the list is aligned by hand.
        OnUpdateSlider(Clock.Time.Hour);
    }

    protected override void WhenEnabled() => m_dropdown.OnSliderChanged = OnUpdateDropdown;

    protected override void WhenDisabled() => m_dropdown.OnSliderChanged = null;
}
