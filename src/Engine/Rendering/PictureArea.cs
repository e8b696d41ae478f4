namespace Clipcaster.Engine.Rendering;

/// <summary>Where a picture lies in the atlas: its layer and its edges from 0 to 1.</summary>
public readonly record struct PictureArea(int Layer, float Left, float Top, float Right, float Bottom)
{
    /// <summary>The clear corner of the first layer.</summary>
    public static PictureArea None { get; } = new(0, 0, 0, 0, 0);
}
