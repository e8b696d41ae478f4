namespace Clipcaster.Game.Ui;

/// <summary>States in which a <see cref="UICommonGameStateActive"/> can hide.</summary>
[Flags]
public enum InvalidGameStates
{
    None = 0,
    HeartScene = 1,
    TakePhoto = 2,
    ChannelStream = 4,
    CaptureVideoPoses = 8,
    ChangeScene = 16,
}
