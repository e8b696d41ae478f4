using Clipcaster.Game.FreeRoam;

namespace Clipcaster.Game.Core;

/// <summary>Holds the one current game state, switches by name and tells the game about every change.</summary>
public sealed class GameStateManager : ManagerSingleton<GameStateManager>
{
    public static readonly StateName GameStateHeartName = new("GameStateHeartScene");

    readonly Dictionary<string, GameStateBase> _loadedGameStates = [];

    [Authored]
    StringEvent GameStateChangedEvent = null!;

    /// <summary>Entered when the root has come up, unless <see cref="InitialGameStateSaved"/> names another.</summary>
    [Authored]
    StateName InitialGameState;

    [Authored]
    bool loadGameStates = true;

    [Authored]
    List<StateName> gameStatesToLoad = [];

    /// <summary>In which the player only looks around, so that the day stays as it was saved.</summary>
    [Authored]
    List<StateName> lookingStates = [];

    public event Action<GameStateBase>? OnGameStateChanged;

    public GameStateBase? currentState { get; private set; }
    public GameStateBase? previousState { get; private set; }
    public GameStateBase? nextState { get; private set; }

    /// <summary>The state that a pause interrupted.</summary>
    public GameStateBase? lastGameStateBeforePause { get; set; }

    /// <summary>The state to enter after the next scene change.</summary>
    public string? InitialGameStateSaved { get; set; }

    public bool IsInIdleState { get; private set; }
    public bool IsInHeartScene { get; private set; }

    /// <summary>
    /// Whether the player has done more since the last night than get up, talk and look around. What they would miss although it is done
    /// in a state for looking around, such as a new name, sets it.
    /// </summary>
    public bool IsDayUnderWay { get; set; }

    public void SetInitialGameState(string? statename) => InitialGameStateSaved = statename;

    /// <summary>The state of this name, loaded once; none when there is no such state.</summary>
    public GameStateBase? GetGameState(string gameState)
    {
        if (_loadedGameStates.TryGetValue(gameState, out var known))
            return known;
        var state = Host.Assets.Load<GameStateBase>("GameStates/" + gameState);
        if (state != null)
            _loadedGameStates[gameState] = state;
        return state;
    }

    public T? GetGameState<T>(string desiredGameState)
        where T : GameStateBase => GetGameState(desiredGameState) as T;

    public void ChangeGameState(string gameState)
    {
        if (currentState?.Name == gameState)
            return;
        var next = GetGameState(gameState);
        if (next == null)
        {
            // Without any state the player could do nothing more.
            Log.Error($"There is no game state {gameState}.", this);
            return;
        }
        nextState = next;
        Log.Info($"Updated GameState from \"{currentState?.Name ?? "null"}\" to \"{next.Name}\"", next);
        if (currentState != next)
            previousState = currentState;
        // A state that fails to tidy up must not keep the player.
        if (currentState != null)
            Host.Guard(currentState.OnExit, currentState);
        currentState = nextState;
        CheckFlags();
        currentState.OnEnter();
        Announce();
    }

    /// <summary>Locks or frees the player's hands while they roam freely.</summary>
    public void LockInputIfIdle(bool hasToLock, LockInputPriority priority)
    {
        if (currentState is GameStateIdleBase)
            GetGameState<GameStateIdleBase>(FreeRoamStates.Idle)?.SetLockInput(hasToLock, priority);
    }

    protected override void InitializeImpl(Action? onFinished)
    {
        TakeInitialState();
        if (loadGameStates && _loadedGameStates.Count == 0)
            foreach (string state in gameStatesToLoad)
                GetGameState(state);
        currentState = null;
        onFinished?.Invoke();
    }

    public override void Reinit(Action? onFinished)
    {
        // Whatever locked the input was destroyed with the last scene, and cannot unlock it any more.
        foreach (var state in _loadedGameStates.Values.OfType<GameStateIdleBase>())
            state.ResetLockInput();
        TakeInitialState();
        onFinished?.Invoke();
    }

    public override void FinishInit(Action? onFinished)
    {
        string? initial = InitialGameStateSaved;
        if (!string.IsNullOrEmpty(initial))
            ChangeGameState(initial);
        InitialGameStateSaved = null;
        onFinished?.Invoke();
    }

    public override void OnUpdate(float deltaTime) => currentState?.OnUpdate();

    void TakeInitialState()
    {
        if (string.IsNullOrEmpty(InitialGameStateSaved))
            InitialGameStateSaved = InitialGameState;
    }

    void CheckFlags()
    {
        IsInHeartScene = currentState?.Name == GameStateHeartName;
        IsInIdleState = currentState is GameStateIdleBase || IsInHeartScene || currentState?.Name == FreeRoamStates.NoControl;
        IsDayUnderWay = currentState is not GameStateDayEnds && (IsDayUnderWay || !lookingStates.Exists(state => state == currentState?.Name));
    }

    void Announce()
    {
        // An enter step may have moved on to another state by now; that one is announced.
        if (currentState is not { } state)
            return;
        GameStateChangedEvent.data = new StringEventData(state.Name);
        GameStateChangedEvent.Broadcast();
        try
        {
            OnGameStateChanged?.Invoke(state);
        }
        catch (Exception exception)
        {
            Log.Error($"OnGameStateChanged :: {exception.Message}\n{exception.StackTrace}", this);
        }
    }
}
