namespace Clipcaster.Game.Core;

/// <summary>
/// What the player is doing right now. States are assets, known everywhere by their name, and keep their fields from
/// one use to the next.
/// </summary>
public abstract class GameStateBase : DataAsset
{
    [Authored]
    bool activatePresence;

    [Authored]
    PresenceID presenceId;

    readonly List<FrameTask> steps = [];
    List<GameEventListener>? listeners;
    int visit;

    /// <summary>While the HUD is hidden, the tooltips in the world stay visible in this state.</summary>
    [Authored]
    public bool showTooltipsWhenNoHUD { get; private set; }

    /// <summary>The state manager's object, which carries this state's listeners.</summary>
    protected SceneObject? manager { get; private set; }

    public abstract void OnEnterImpl();

    public virtual void OnUpdateImpl() { }

    public virtual void OnExitImpl() { }

    public void OnEnter()
    {
        TakeManager();
        OnEnterImpl();
        if (activatePresence)
            PresenceManager.Get.ActivatePresence(presenceId);
    }

    public void OnUpdate()
    {
        TakeManager();
        OnUpdateImpl();
    }

    public void OnExit()
    {
        visit++;
        foreach (var step in steps.ToArray())
            step.Stop();
        steps.Clear();
        OnExitImpl();
    }

    /// <summary>Runs a step that ends, wherever it stands, when the player leaves this state.</summary>
    public FrameTask Run(IEnumerator<Wait?> step)
    {
        int begunIn = visit;
        var task = GameStateManager.get.Run(step);
        steps.RemoveAll(old => old.IsFinished);
        // The step may already have left the state when it reaches its first wait.
        if (visit == begunIn)
            steps.Add(task);
        else
            task.Stop();
        return task;
    }

    /// <summary>Does something after a while, unless the player has left this state by then.</summary>
    public FrameTask After(float seconds, Action action) => Run(Utils.DelayedFunction(action, seconds));

    /// <summary>A callback that does nothing once the player has left this state, even if they have come back.</summary>
    public Action DuringVisit(Action callback)
    {
        int madeIn = visit;
        return () =>
        {
            if (visit == madeIn)
                callback();
        };
    }

    protected void RegisterListener(GameEvent? _event, Action<GameEventData> _callback)
    {
        if (_event == null)
            return;
        TakeManager();
        var listener = manager!.Add<GameEventListener>();
        listener.SetEvent(_event, _callback);
        (listeners ??= []).Add(listener);
    }

    protected void RemoveListener(GameEvent? _event)
    {
        var found = listeners?.Find(listener => listener.Exists() && listener.Event == _event);
        if (found == null)
            return;
        listeners!.Remove(found);
        found.Destroy();
    }

    void TakeManager() => manager = GameStateManager.get.Object;
}
