namespace Clipcaster.Game.FreeRoam;

/// <summary>A text for values above a threshold.</summary>
public sealed class ThresholdMessage
{
    [Authored]
    public float Threshold;

    /// <summary>Locale key.</summary>
    [Authored]
    public string Message = "";
}
