namespace Clipcaster.Game.Channels;

public enum EngagementAction
{
    None = 0,
    Streaming = 1,
    StreamHigh = 2,
    StreamMid = 3,
    StreamPoor = 4,
    GlimmoPost = 5,
    VideoPublish = 6,
    VideoHighQuality = 7,
    VideoMidQuality = 8,
    VideoLowQuality = 9,
    VideoBadRecording = 10,
    VideoLowTrending = 11,
    VideoBadEditing = 12,
    NoDailyAction = 13,
    VideoClickbait = 14,
    VideoClickbaitHard = 15,
    VideoClickbaitMid = 16,
    VideoClickbaitSoft = 17,
    StreamingNotDone = 18,
}
