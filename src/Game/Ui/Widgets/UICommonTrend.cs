using System.Globalization;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Ui;

/// <summary>A tag with a trend's number; tags can hang on each other in a chain.</summary>
public sealed class UICommonTrend : Component
{
    [Authored]
    Label? trendNameText;

    public TrendData? videoTrend { get; private set; }
    public UICommonTrend? childTrend { get; private set; }
    public UICommonTrend? parentTrend { get; private set; }

    public void SetTrend(TrendData? trend)
    {
        if (trend == null)
            return;
        videoTrend = trend;
        if (trendNameText.Exists())
            trendNameText.Text = "#" + trend.id.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Hangs a tag below the last one of the chain.</summary>
    public void AddChildTrend(UICommonTrend childTrend)
    {
        var last = this;
        while (last.childTrend.OrNull() is { } next)
            last = next;
        last.childTrend = childTrend;
        childTrend.parentTrend = last;
        childTrend.Object.SetParent(last.Object, keepWorldPose: false);
    }
}
