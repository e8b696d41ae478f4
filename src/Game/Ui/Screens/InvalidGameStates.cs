namespace Clipcaster.Game.Ui;

[Flags]
public enum InvalidGameStates
{
    HeartScene = 1,
    TakePhoto = 2,
    ChannelStream = 4,
    CaptureVideoPoses = 8,
    ChangeScene = 16,
}
