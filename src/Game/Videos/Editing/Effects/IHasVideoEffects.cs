namespace Clipcaster.Game.Videos;

/// <summary>A clip or a video: it records its effects as bits, and once more with their data.</summary>
public interface IHasVideoEffects
{
    VideoEffect effect { get; set; }
    string effect_data { get; set; }
}
