using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>Chooses the project that a post-production bench is to work on.</summary>
public sealed class UIEditProjectSelection : UIScreen
{
    [Authored]
    UIDronMemorySelection UIMemory = null!;

    [Authored]
    UICommonShortcuts shortcuts = null!;

    /// <summary>What the bench edits: sound or picture.</summary>
    [Authored]
    VideoPublishState editType;

    [Authored]
    LocaleKey editLoc = new(),
        confirmTimeLoc = new();

    [Authored]
    StateName nextGameState;

    protected override void WhenStarted()
    {
        shortcuts.ShowShortcut(InputManager.inputs.UI.CancelClick, "_ui_shortcuts_back", OnDoCancelAction);
        UIMemory.Setup(first => SetFirstSelected(first, forceSelection_keyboard: true), SelectProject, editLoc.key, mayDelete: false);
    }

    void SelectProject(UICommonProject entry)
    {
        var (video, popups) = (entry.Video, UIManager.get.popups);
        if (video.audio_postproduced && editType == VideoPublishState.EditingAudio)
            (popups.ShowPopup(PopupType.UIAlert) as UIAlertPopup)?.Init(PopupType.UIAlert, "_ui_video_already_postproduced", "_common_accept", null);
        else
            popups.Confirm(
                UIDronMemoryData.AskAbout(video, LocaleManager.getLiteral(confirmTimeLoc.key, GameDateTime.TimeToHoursAndMinutes(video.GetEditTime(editType)))),
                () => ConfirmProject(video)
            );
    }

    void ConfirmProject(Video video)
    {
        int bench = UIDronMemoryData.Current.IdInv;
        GameStateManager.get.ChangeGameState(nextGameState);
        video.StartEditing(editType, bench);
    }
}
