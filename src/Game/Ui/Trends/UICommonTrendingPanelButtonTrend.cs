using Clipcaster.Engine.Interface;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Ui;

/// <summary>A trend to choose: its hashtag on the colour of its popularity.</summary>
public sealed class UICommonTrendingPanelButtonTrend : UICommonTrendingPanelTrend
{
    TrendName currentTrend;

    [Authored]
    public UIButtonBase? trendButton { get; private set; }

    [Authored]
    Graphic? trendSelectedImage;

    public override TrendName GetTrend() => currentTrend;

    public override int SetTrend(TrendName trendId, bool show_combo, int forced_popularity, bool showCapturedAsWasted)
    {
        currentTrend = trendId;
        TrendPopularity = 0;
        if (Find(trendId) is not { } trend)
            return 0;
        if (m_name.Exists())
            m_name.Text = "#" + trend.GetTrendLiteral();
        Paint(forced_popularity >= 0 ? forced_popularity : trend.GetPopularity(true));
        return TrendPopularity;
    }

    public void SelectButton() => Mark(true);

    public void DeSelectButton() => Mark(false);

    void Mark(bool selected)
    {
        trendSelectedImage.OrNull()?.Object.SetActive(selected);
        if (Find(currentTrend) is { } trend && background.Exists() && TrendColours.Of(trend.GetPopularity(true) + (selected ? 1 : 0)) is { } colour)
            background.Colour = colour;
    }
}
