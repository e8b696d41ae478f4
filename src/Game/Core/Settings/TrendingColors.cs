using SkiaSharp;

namespace Clipcaster.Game.Core;

/// <summary>The colours of one level of popularity.</summary>
public sealed class TrendingColors
{
    [Authored]
    public SKColor color1;

    [Authored]
    public SKColor color2;

    [Authored]
    public SKColor color3;
}
