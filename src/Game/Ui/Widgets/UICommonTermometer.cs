using Clipcaster.Engine.Interface;
using SkiaSharp;

namespace Clipcaster.Game.Ui;

/// <summary>A gauge of segments, the lowest first.</summary>
public sealed class UICommonTermometer : Component
{
    [Authored]
    List<Graphic> termometer = [];

    /// <summary>The background of each segment.</summary>
    [Authored]
    List<Graphic> termometerBackground = [];

    [Authored]
    int minValue;

    [Authored]
    int maxValue = 100;

    /// <summary>Lights the segments that a value fills.</summary>
    /// <param name="maxTemp">How many segments can be reached at all; below 1 it does not matter.</param>
    public void SetTemperature(int value, int maxTemp)
    {
        int lit = (int)MathF.Round(MathHelpers.SetRange(value, minValue, maxValue, 0, termometer.Count));
        for (int i = 0; i < termometer.Count; i++)
            if (termometer[i].Exists())
                termometer[i].Enabled = i < lit;
        SetActiveAllTermometerBackground();
        if (maxTemp < 1)
            return;
        for (int i = 0; i < termometerBackground.Count; i++)
            if (termometerBackground[i].Exists())
                termometerBackground[i].Colour = SKColors.White.WithAlpha((byte)(i < maxTemp ? 255 : 0));
    }

    public void SetActiveAllTermometerBackground()
    {
        foreach (var part in termometerBackground)
            if (part.Exists())
                part.Enabled = true;
    }
}
