/*
 * Runs the step before a take: entering it starts a video, listens for a screenplay and shows the
 * choice. The choice arrives through the event or by a direct call of ScreenPlaySelected, goes
 * into videoData and leads to the state that Take names. A derived state can replace that target,
 * the start of the video and the screen shown.
 */
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Videos;

/// <summary>The player chooses a screenplay and frames the picture.</summary>
public class GameStateCaptureVideoPrepare : GameStateCaptureVideoBase
{
    readonly CreateVideoItem createVideoItem = new();

    [Authored]
    ScreenplayEvent screenplaySelectedEvent = null!;

    /// <summary>The state that the choice leads to.</summary>
    protected virtual StateName Take => RecordingStates.Cards;

    public override void OnEnterImpl()
    {
        base.OnEnterImpl();
        if (videoData.screenplays.Count == 0)
        {
            // Leaves before a video, the listener or camera control begins, as there is nothing to
            // choose from.
            OnCancel();
            return;
        }
        StartVideo();
        RegisterListener(screenplaySelectedEvent, OnScreenplayEvent);
        createVideoItem.OnCreateVideoItem(videoData.selectionData.GetSelectedItems());
        // The camera ignores the arrow keys here, which choose the screenplay.
        CameraManager.get?.EnableCameraControl(canLookCamera: false, canSwitchCamera: true, pan: InputManager.inputs.UI.PhotoPan);
        ShowChoice();
    }

    public override void OnExitImpl()
    {
        RemoveListener(screenplaySelectedEvent);
        base.OnExitImpl();
        createVideoItem.OnDestroyVideoItem();
        CameraManager.get?.DisableCameraControl();
    }

    public void ScreenPlaySelected(Screenplay screenplay)
    {
        // Stored before the change of state, since later states work from videoData.
        videoData.Select(screenplay);
        GameStateManager.get.ChangeGameState(Take);
    }

    protected virtual void StartVideo() => videoData.StartVideo();

    protected virtual void ShowChoice() => ShowUIDron(CapturePhaseMode.Preparing);

    void OnScreenplayEvent(GameEventData data)
    {
        // Data of another type, or without a screenplay, is ignored.
        if (data is ScreenplayEventData { screenplay: { } screenplay })
            ScreenPlaySelected(screenplay);
    }
}
