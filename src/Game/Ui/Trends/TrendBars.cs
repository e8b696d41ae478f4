/*
 * Draws five bars of growing height from a trend's popularity, lit from the left.
 */
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Interface.Drawing;
using Clipcaster.Game.Trends;
using SkiaSharp;

namespace Clipcaster.Game.Ui;

/// <summary>Rising bars: the more of them are lit, the more people talk about a trend.</summary>
public sealed class TrendBars : Graphic
{
    const int Bars = 5;

    TrendPopularity popularity;

    [Authored]
    public TrendPopularity Popularity
    {
        get => popularity;
        set => Set(ref popularity, value);
    }

    protected override void Draw(Painter painter)
    {
        var size = painter.Size;
        // Five bars and four gaps fill the width: 140 gives gaps of 10 and bars of 20.
        float gap = size.X / 14,
            width = (size.X - gap * (Bars - 1)) / Bars;
        // Popularity 1 or less lights none, 3 lights two, and 6 or more lights all five.
        int lit = Math.Clamp((int)popularity - 1, 0, Bars);
        var unlit = painter.Ground.IsLight ? Theme.Track : Theme.GlassTrack;
        for (int i = 0; i < Bars; i++)
        {
            float height = size.Y * (0.32f + 0.68f * i / (Bars - 1));
            var bar = SKRect.Create(i * (width + gap), size.Y - height, width, height);
            painter.Box(bar, i < lit ? Colour ?? Theme.Coral : unlit, width * 0.35f, width * 0.35f);
        }
    }
}
