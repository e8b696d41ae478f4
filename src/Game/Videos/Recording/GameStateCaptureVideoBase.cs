using Clipcaster.Engine.Input;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>What all steps before the drone share: the clock stands, the player stays, and the capture screen shows.</summary>
public abstract class GameStateCaptureVideoBase : GameStateBase
{
    /// <summary>Seconds in which the press that led here is over.</summary>
    const float InputDelay = 0.1f;

    [Authored]
    Template iuDronPrefab = null!;

    /// <summary>Whether Cancel gives up the recording.</summary>
    [Authored]
    bool canCancel;

    ClearForeground? foreground;

    [Authored]
    public VideoCreationData videoData { get; private set; } = null!;

    protected static CharacterBase Player => PlayerManager.get.CharacterBase!;

    public override void OnEnterImpl()
    {
        DataManager.get.drone.GetDrone()?.MoveOutScreen();
        UIManager.get.HideHUD();
        PlayerManager.get.DisableWalking();
        TimeManager.get.TimeScale = ETimeScale.X0;
        foreground = ClearForeground.Before(Player, videoData.targetCharacterBase);
        After(InputDelay, SetupInput);
    }

    public override void OnExitImpl()
    {
        foreground.OrNull()?.Enabled = false;
        InputManager.get.RemoveInputAction(InputManager.inputs.UI.Cancel, OnCancelPressed);
        UIManager.get.HideScreen();
        TimeManager.get.TimeScale = ETimeScale.X1;
    }

    /// <summary>Opens the capture screen with the panel of a phase.</summary>
    protected UICaptureVideo ShowUIDron(CapturePhaseMode phase)
    {
        UIManager.get.ShowScreen(iuDronPrefab);
        var screen = (UICaptureVideo)UIManager.get.currentScreen!;
        screen.ChangePhase(phase, OnCancel);
        return screen;
    }

    protected virtual void OnCancel() => GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);

    void SetupInput()
    {
        InputManager.get.EnableActionMap(InputManager.inputs.UI);
        if (canCancel)
            InputManager.get.RegisterInputAction(InputManager.inputs.UI.Cancel, OnCancelPressed);
    }

    void OnCancelPressed(InputContext context) => OnCancel();
}
