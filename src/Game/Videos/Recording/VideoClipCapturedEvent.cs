namespace Clipcaster.Game.Videos;

public sealed class VideoClipCapturedEvent : GameEvent<VideoClipCapturedEventData>;

public sealed class VideoClipCapturedEventData : GameEventData
{
    public VideoClip? clip;

    public VideoClipCapturedEventData() { }

    public VideoClipCapturedEventData(VideoClip? clip)
    {
        this.clip = clip;
    }
}
