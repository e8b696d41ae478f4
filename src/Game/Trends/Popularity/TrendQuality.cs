namespace Clipcaster.Game.Trends;

/// <summary>Asks for a trend to be as popular as this for some days.</summary>
public sealed class TrendQuality
{
    public TrendName trend;

    /// <summary>From 0 to 5.</summary>
    public int qualityLevel;

    /// <summary>In days; negative for good.</summary>
    public int duration = -1;

    /// <remarks>Not built yet: it answers as in a new game.</remarks>
    public void ApplyQuality() { }
}
