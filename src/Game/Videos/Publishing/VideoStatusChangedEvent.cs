/*
 * Announces a video whose status changed; the payload's video may be null, as after the
 * parameterless constructor, so listeners must check it.
 */
namespace Clipcaster.Game.Videos;

public sealed class VideoStatusChangedEvent : GameEvent<VideoStatusChangedEventData>;

public sealed class VideoStatusChangedEventData : GameEventData
{
    public Video? video;

    public VideoStatusChangedEventData() { }

    public VideoStatusChangedEventData(Video? video) => this.video = video;
}
