namespace Clipcaster.Game.Videos;

/// <summary>An effect on a clip or video, with what it replaced, so that it can be taken off again.</summary>
/// <remarks>Saves hold it as JSON with the members in this order.</remarks>
public sealed class VideoEffectData
{
    public VideoEffect Effect { get; set; }
    public bool IsActive { get; set; }
    public int DataInt { get; set; }
    public string DataStr
    {
        get;
        set => field = value ?? "";
    } = "";
}
