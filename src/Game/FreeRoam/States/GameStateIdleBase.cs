using Clipcaster.Engine.Input;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The states in which the player goes around freely, with the shortcuts to everything else.</summary>
public abstract partial class GameStateIdleBase : GameStateBase, IGameEventListener
{
    readonly List<(InputAction Action, Action<InputContext> Handler)> shortcuts = [];
    LockInputPriority lockPriority;
    FrameTask? checkingTriggers;
    int visit;

    /// <summary>Whether the player's hands are tied for the moment.</summary>
    public bool lockInput { get; private set; }

    protected static PlayerManager Player => PlayerManager.get;

    protected bool CanAct => !lockInput && !UILoading.IsActive;

    /// <summary>A low request does nothing while a high one holds.</summary>
    public void SetLockInput(bool lockInput, LockInputPriority lockPriority)
    {
        if (lockPriority != LockInputPriority.High && this.lockPriority == LockInputPriority.High)
            return;
        this.lockInput = lockInput;
        this.lockPriority = lockPriority;
    }

    public void ResetLockInput() => (lockInput, lockPriority) = (false, LockInputPriority.Low);

    /// <summary>Whether a step of the beginning is done.</summary>
    public static bool IsIntroEnded(string variable, int value) => (DataManager.get.db!.Variable.GetByID(variable)?.value ?? 0) == value;

    public override void OnEnterImpl()
    {
        int thisVisit = ++visit;
        ResetLockInput();
        CameraManager.get?.ClearTempCameras();
        Player.HooksManager.OrNull()?.DespawnHooks();
        if (!IsIntroEnded(Gates.CharacterMade, 0))
            UIManager.get.ShowHUD();
        var clock = TimeManager.get;
        bool indoors = SceneManager.get.sceneConfig is { sceneStyle: SceneStyle.Indoor };
        clock.indoorsTimeScale = indoors && clock.StopTimeIndoors ? ETimeScale.X0 : ETimeScale.X1;
        clock.TimeScale = ETimeScale.X1;
        timeEventDayEnds.AddListener(this);
        FollowPlayer();
        Player.RestoreFromPosAnchorToWalking(() =>
        {
            // The player may have gone on to something else while getting up.
            if (thisVisit != visit || GameStateManager.get.currentState != this)
                return;
            Player.CharacterBase.OrNull()?.CancelEmotion(resumeMovement: true);
            Player.RestoreAnimator();
            PlayerBesideScreen.LookBack(Player.Player!);
            if (CheckFaintPlayer())
                return;
            AddInputs();
            DataManager.get.drone.GetDrone()?.MoveInScreen();
            checkingTriggers = clock.Run(LookAround());
            OnReallyEnterImp();
        });
    }

    public override void OnUpdateImpl()
    {
        if (InputSystem.Current.Keyboard[Engine.Input.Key.F12].PressedThisFrame)
            OnShowCheats();
        if (!dayEndedUnderLock || !CanAct)
            return;
        dayEndedUnderLock = false;
        CheckFaintPlayer();
    }

    public override void OnExitImpl()
    {
        visit++;
        RemoveInputs();
        if (Player.OrNull()?.Player.Exists() == true)
            Player.DisableWalking();
        timeEventDayEnds.RemoveListener(this);
        checkingTriggers?.Stop();
        Player.OrNull()?.Interactor.OrNull()?.ExitCurrentIteractive();
        TimeManager.get.indoorsTimeScale = ETimeScale.X1;
    }

    /// <summary>A channel that bears the access code as its name belongs to a tester.</summary>
    public static bool IsDeveloper => SettingsManager.get.DeveloperCode is { Length: > 0 } code && DataManager.get.vidoraChannel?.name == code;

    /// <inheritdoc cref="FreeRoamWays.IsOffered"/>
    public static bool IsOffered(string state) => FreeRoamWays.IsOffered(state);

    public void OnShowCheats()
    {
        if (IsDeveloper && GameStateManager.get.IsInIdleState)
            GameStateManager.get.ChangeGameState(FreeRoamStates.Cheats);
    }

    protected abstract void OnReallyEnterImp();

    protected virtual void AddInputs()
    {
        var keys = InputManager.inputs.Walking;
        InputManager.get.EnableActionMap(keys);
        // An animation may have switched the active map off, or others on, and gone without a word.
        if (InputManager.get.ActiveMap == keys.Get())
        {
            keys.Enable();
            foreach (var other in InputManager.inputs.asset.Maps.Where(map => map != keys.Get()))
                other.Disable();
        }
        FreeRoamWays.Listen();
    }

    protected virtual void RemoveInputs()
    {
        FreeRoamWays.StopListening();
        foreach (var (action, handler) in shortcuts)
            action.Started -= handler;
        shortcuts.Clear();
    }

    protected void Add(InputAction action, Action press)
    {
        void Handler(InputContext _) => press();
        action.Started += Handler;
        shortcuts.Add((action, Handler));
    }

    public static void FollowPlayer()
    {
        if (CameraManager.get is not { } cameras || SpawnerManager.get.Player.OrNull() is not { } player)
            return;
        Player.SetLookAtCam(false);
        cameras.EnableCamera(CameraType.FollowCam, player, player);
    }

    static IEnumerator<Wait?> LookAround()
    {
        yield return Wait.EndOfFrame;
        Player.OrNull()?.Interactor.OrNull()?.CheckTrigger(force: true);
    }
}
