using Clipcaster.Game.Channels;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>
/// The reward after publishing: the video goes up on the monitor, the player reacts, and the result comes in. The
/// cut-scene belongs to the seat; where there is none, the result shows by itself.
/// </summary>
public sealed class GameStateVideoEditionResult : GameStateUIGeneric
{
    [Authored]
    Template monitorScreenUI = null!;

    TimelineReferences? cutscene;

    /// <summary>The monitor that shows the video.</summary>
    public MonitorScreenID screenID { get; set; }

    /// <summary>How the player feels about the video: 0 poor, 1 middling, 2 good. A larger channel expects more.</summary>
    public static int GetMood(int score, ClipcasterLevel level) =>
        (score / (float)Math.Min(2 * (int)level + 4, Video.TopRating)) switch
        {
            >= 0.667f => 2,
            <= 0.333f => 0,
            _ => 1,
        };

    public override void OnEnterImpl()
    {
        if (GetData<UIVideoResultData>()?.Video is not { } video)
        {
            Log.Error("No UIVideoResultData can be loaded");
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
            return;
        }
        base.OnEnterImpl();
        var screen = (UIVideoResult)UIManager.get.currentScreen!;
        screen.Initialize(video);
        DataManager.get.drone.GetDrone()?.MoveOutScreen();
        UIManager.get.monitorScreens.ShowScreen(monitorScreenUI, screenID, video.id, 0);
        SoundManager.get.PlayNamedSong("video_expectation", faded: false);

        cutscene = PlayerManager.get.CharacterBase.OrNull()?.currentPositionAnchor.OrNull()?.Object.GetInChildren<TimelineReferences>();
        if (cutscene != null)
        {
            cutscene.Play(GetMood(video.score, DataManager.get.vidoraChannel.clipcaster_level), screen.Object, screenID);
            UIShortcutsPopup.Offer(InputManager.inputs.UI.Submit, "_ui_shortcuts_skip", cutscene.Skip);
        }
        else
            screen.PlayAlone();
    }

    public override void OnExitImpl()
    {
        base.OnExitImpl();
        UIShortcutsPopup.HideAll();
        cutscene.OrNull()?.Stop();
        UIManager.get.monitorScreens.HideScreen();
        SoundManager.get.ChangeMusicScene();
        DataManager.get.drone.GetDrone()?.MoveInScreen();
    }
}
