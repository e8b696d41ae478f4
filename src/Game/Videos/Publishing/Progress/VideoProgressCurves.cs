using Clipcaster.Engine.Animation;

namespace Clipcaster.Game.Videos;

/// <summary>How fast a published video gains at each point of its run, from 0 at its publication to 1 at its end.</summary>
public sealed class VideoProgressCurves : DataAsset
{
    const int Slices = 100;

    [Authored]
    List<Curve> curves = [];

    /// <summary>How much of the whole gain has come by this point. Without a usable curve it comes evenly.</summary>
    public float GetShare(int index, float elapsed) =>
        curves.ElementAtOrDefault(index) is { } curve && AreaUpTo(curve, 1) is > 0 and float whole ? AreaUpTo(curve, elapsed) / whole : elapsed;

    static float AreaUpTo(Curve curve, float end)
    {
        float area = 0;
        for (int slice = 0; slice < (int)(end * Slices); slice++)
            area += curve.Evaluate((slice + 0.5f) / Slices) / Slices;
        return area;
    }
}
