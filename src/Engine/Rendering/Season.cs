namespace Clipcaster.Engine.Rendering;

/// <summary>What plants and the ground follow through the year.</summary>
public enum Season
{
    Spring,
    Summer,
    Autumn,
    Winter,
}
