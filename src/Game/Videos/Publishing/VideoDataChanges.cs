namespace Clipcaster.Game.Videos;

/// <summary>What a published video has brought its channel since the last time.</summary>
public readonly record struct VideoDataChanges(bool statusChanged, int followersDelta, int viewsDelta);
