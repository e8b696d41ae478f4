using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The phone's app for streams: who is live, how many watch at which hour, and who waits for the player.</summary>
public sealed class UIStreamingApp : UIScreen
{
    const int MostTrends = 10;
    const int ChartSteps = 40;

    [Authored]
    Label totalViewersText = null!,
        subsWillingText = null!;

    [Authored]
    UICommonTermometer subsWillingTermometer = null!;

    [Authored]
    Template StreamerBox = null!;

    [Authored]
    SceneObject content = null!;

    /// <summary>Its first line gets the audience of the whole day, its second the part that has passed.</summary>
    [Authored]
    LineChart lineChart = null!;

    /// <summary>Below the chart, evenly from its start to its end.</summary>
    [Authored]
    List<Label> hours = [];

    [Authored]
    UICommonTrendingPanel m_trendPanelTop = null!;

    [Authored]
    UICommonShortcuts m_shortcuts = null!;

    static StreamingManager Streams => DataManager.get.streaming;

    protected override void WhenStarted()
    {
        totalViewersText.Text = LocaleManager.formatNumber(Streams.GetTotalAudience());
        subsWillingText.Text = LocaleManager.formatNumber(Streams.GetSubsRequestingStreaming());
        subsWillingTermometer.SetTemperature((int)DataManager.get.saveGame.streaming_request, -1);
        m_trendPanelTop.AddActiveTrens(MostTrends);
        DrawAudience();

        Streams.CheckStreamersUpdate();
        foreach (var rival in Streams.streamers.OrderByDescending(Streams.GetStreamerAudience))
            StreamerBox.Instantiate<UIStreamingAppBox>(content)!.Initialize(rival);
        SetFirstSelected(content.Children.ElementAtOrDefault(0));
        m_shortcuts.ShowShortcut(InputManager.inputs.UI.CancelClick, "_ui_shortcuts_back", OnDoCancelAction);
    }

    void DrawAudience()
    {
        var clock = TimeManager.get;
        float percentDay = (clock.Time.Value % 1 * clock.HoursPerDay - clock.HourDayStarts) * 100 / (clock.HourDayEnds - clock.HourDayStarts);
        var day = Enumerable.Range(0, ChartSteps + 1).Select(step => PointAt(step * 100f / ChartSteps)).ToList();
        lineChart.Lines[0].Points = day;
        lineChart.Lines[1].Points = day.FindAll(point => point.X <= percentDay);
        lineChart.Redraw();
        foreach (var (place, label) in hours.Index())
            label.Text = GameDateTime.GetHourString(
                TimeManager.UIHourOffset + float.Lerp(clock.HourDayStarts, clock.HourDayEnds, place / (hours.Count - 1f)),
                1
            );

        Vector2 PointAt(float percent) =>
            new(percent, 100 * Streams.AudienceIndexCurve.Evaluate(float.Lerp(clock.HourDayStarts, clock.HourDayEnds, percent / 100) / clock.HoursPerDay));
    }
}
