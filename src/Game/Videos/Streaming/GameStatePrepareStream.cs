namespace Clipcaster.Game.Videos;

/// <summary>The player chooses what to stream and frames the picture.</summary>
public sealed class GameStatePrepareStream : GameStateCaptureVideoPrepare
{
    protected override StateName Take => StreamingStates.Live;

    protected override void StartVideo() => DataManager.get.streaming.videoCreator.CreateVideo(videoData);

    protected override void ShowChoice() =>
        ShowUIDron(CapturePhaseMode.StreamingMode).ChangeStreamPhase(StreamingPhaseMode.Preparing, videoData.screenplays, OnCancel);
}
