namespace Clipcaster.Game.FreeRoam;

/// <summary>A text for values above a threshold.</summary>
public sealed class ThresholdMessage
{
    [Authored]
    public float Threshold;

    [Authored]
    public LocaleKey Message = new();
}
