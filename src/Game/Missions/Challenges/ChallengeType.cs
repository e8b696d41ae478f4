namespace Clipcaster.Game.Missions;

public enum ChallengeType
{
    None = 0,
    Photo = 1,
    PhotoTrend = 2,
    BuyItems = 3,
    RecordVideo = 4,
    RecordVideoTrend = 5,
    UploadVideo = 6,
    UploadVideoTrend = 7,
    TalkWith = 8,
    Gift = 9,
}
