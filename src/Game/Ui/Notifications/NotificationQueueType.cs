namespace Clipcaster.Game.Ui;

public enum NotificationQueueType
{
    None = 0,
    ReactionObtained = 1,
    FameObtained = 2,
    GameError = 3,
    NotificationHUD = 4,
    StartedQuest = 5,
    FinishedQuest = 6,
    SocivaPrivateMessage = 7,
    FriendRelationLevelChanged = 8,
    VideoProgress = 9,
    NotificationApp = 10,
    ScreenplayObtained = 11,
    FeatureUnlocked = 12,
    DroneTalk = 13,
    EnergyModified = 14,
    VTReward = 15,
}
