using SkiaSharp;

namespace Clipcaster.Game.Ui;

/// <summary>The colour that tells how popular a trend is, the same wherever trends show.</summary>
static class TrendColours
{
    /// <summary>The entry of the colour list that a popularity means.</summary>
    public static int IndexOf(int popularity) => Math.Clamp(popularity, 0, Math.Max(0, (Colours?.Count ?? 0) - 1));

    /// <summary>The colour of a popularity; null if the settings have no colours.</summary>
    public static SKColor? Of(int popularity) => Colours is { Count: > 0 } colours ? colours[IndexOf(popularity)] : null;

    static List<SKColor>? Colours => SettingsManager.get.trendingPopularityColors;
}
