using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Core;

/// <summary>
/// The one object that owns every manager. It makes them from its list, brings them up behind the loading screen, then
/// lets the components of the scene set themselves up, and ticks the managers every frame.
/// </summary>
public sealed class QuorelController : Component
{
    const float LongestInitialization = 30;

    sealed class State
    {
        public QuorelController? Instance;
        public bool IsLoading = true;

        /// <summary>How many loads have begun; the latest one counts.</summary>
        public int Loads;
    }

    [Authored]
    List<Template> managers = [];

    readonly List<ManagerBase> managersInstance = [];
    bool _isInitialized;
    int begun;

    /// <summary>The load that the managers come up for.</summary>
    int load;
    FrameTask? finishing;
    (ManagerBase Manager, string Name, double Since)? running;

    static State Shared => GameHost.Current.Get<State>();

    /// <summary>The live root, or none: ask with <see cref="Existence.Exists"/>.</summary>
    public static QuorelController Instance => Shared.Instance.OrNull()!;

    /// <summary>Raised once at the end of every pass. Whoever still listens afterwards counts as not set up yet.</summary>
    public event Action? OnInitialized;

    /// <summary>True while managers come up, and before there is any root.</summary>
    public static bool IsLoading
    {
        get => Shared.IsLoading;
        set
        {
            Shared.IsLoading = value;
            if (value)
                Shared.Loads++;
        }
    }

    public bool IsInitialized => _isInitialized;
    public IReadOnlyList<Template> Managers => managers;

    /// <summary>Length of the current frame in game seconds.</summary>
    public float deltaTime { get; private set; }

    /// <summary>Brings the managers up anew for another scene.</summary>
    public void Reinit()
    {
        IsLoading = true;
        (load, _isInitialized) = (Shared.Loads, false);
        finishing?.Stop();
        UILoading.Get.Show(true, () => RunStep("Reinit", 0, 0, static (manager, done) => manager.Reinit(done), NextFinishInit));
    }

    /// <summary>Lets the root and its managers go with the current scene.</summary>
    public void MarkAsDestroyable()
    {
        if (!UIManager.get.Exists())
            return;
        UIManager.get.MarkAsDestroyable();
        Object.MoveTo(Host.Scenes.Active);
    }

    protected override void WhenCreated()
    {
        if (Instance.Exists())
        {
            Object.Destroy();
            Instance.Reinit();
            return;
        }
        Object.MoveTo(Host.Scenes.Persistent);
        Shared.Instance = this;
        CustomAwake();
        IsLoading = true;
        load = Shared.Loads;
        UILoading.Get.Show(true, () => RunStep("Initialize", 0, 0, static (manager, done) => manager.Initialize(done), NextFinishInit));
    }

    protected override void EachFrame()
    {
        if (!_isInitialized)
        {
            ReportSilentStep();
            return;
        }
        deltaTime = Host.Clock.Delta;
        for (int i = 0; i < managersInstance.Count; i++)
        {
            var manager = managersInstance[i];
            if (!manager.Exists())
                continue;
            try
            {
                manager.OnUpdate(deltaTime);
            }
            catch (Exception exception)
            {
                LogStepError("OnUpdate", manager, exception);
            }
        }
    }

    protected override void WhenDestroyed()
    {
        // Every scene brings a controller; all but the first are destroyed before they start a manager, and must end none.
        if (begun == 0)
            return;
        // Ends only the managers that were started, since the controller may be destroyed halfway through the start.
        foreach (var manager in managersInstance.Take(begun))
        {
            try
            {
                manager.EndManager();
                manager.StopTasks();
            }
            catch (Exception exception)
            {
                Log.Error($"EndManager - {manager.Name} {exception.GetType().Name}: {exception.Message}", manager);
            }
        }
        ScriptableObjectsPool.Purge();
    }

    void CustomAwake()
    {
        foreach (var template in managers)
            if (template.Instantiate<ManagerBase>(Object) is { } manager)
                managersInstance.Add(manager);
            else
                Log.Error($"{template.Key} is no manager.", this);
    }

    void NextFinishInit() => RunStep("FinishInit", 0, 0.5f, static (manager, done) => manager.FinishInit(done), () => finishing = Run(FinishSetup()));

    /// <summary>One manager's part of a pass; its callback leads on to the next. <paramref name="after"/> follows the last.</summary>
    void RunStep(string name, int index, float progress, Action<ManagerBase, Action> step, Action after)
    {
        running = null;
        int count = managersInstance.Count;
        if (index >= count)
        {
            after();
            return;
        }
        UILoading.Get.SetMaxProgress(progress + index * 0.5f / count);
        var manager = managersInstance[index];
        begun = Math.Max(begun, index + 1);
        running = (manager, name, Host.Clock.RealTime);
        int thisLoad = load;
        bool finished = false;
        try
        {
            step(manager, Next);
        }
        catch (Exception exception)
        {
            LogStepError(name, manager, exception);
            Next();
        }

        void Next()
        {
            if (finished || IsDestroyed || thisLoad != load)
                return;
            finished = true;
            RunStep(name, index + 1, progress, step, after);
        }
    }

    IEnumerator<Wait?> FinishSetup()
    {
        // Fills the bar while the place settles, which takes two short waits.
        UILoading.Get.FillUp();
        yield return Yielder.Seconds(0.1f);
        if (SpawnerManager.get.OrNull()?.Player.OrNull() is { } player)
            CameraManager.get?.SetPlayerObject(player);
        yield return Yielder.Seconds(0.5f);
        // Somebody may be on the way to the next scene already, behind the same loading screen.
        if (load != Shared.Loads)
            yield break;
        if (!FinishSetupImpl())
        {
            Log.Info("Initialized successfully");
            UILoading.Get.FinishAndHideLoading();
            yield break;
        }
        double since = Host.Clock.RealTime;
        while (OnInitialized != null && Host.Clock.RealTime - since <= LongestInitialization)
            yield return Yielder.Seconds(0.1f);
        if (OnInitialized is { } pending)
        {
            var listeners = pending.GetInvocationList();
            Log.Error(
                $"NOT INITIALIZED :: Pending initializations = {listeners.Length}"
                    + string.Concat(listeners.Select(listener => $"\n{listener.Target ?? "NULL"} :: {listener.Method.Name}"))
            );
        }
        else
            Log.Info($"Initialized = {true} :: Duration = {(float)(Host.Clock.RealTime - since)}");
        if (load == Shared.Loads)
            UILoading.Get.FinishAndHideLoading();
    }

    /// <summary>Whether components of the scene are still setting themselves up.</summary>
    bool FinishSetupImpl()
    {
        _isInitialized = true;
        IsLoading = false;
        if (OnInitialized == null)
            return false;
        foreach (var listener in OnInitialized.GetInvocationList().Cast<Action>())
        {
            try
            {
                listener();
            }
            catch (Exception exception)
            {
                Log.Exception(exception, listener.Target ?? this);
                // It will never be ready, so nobody waits for it.
                OnInitialized -= listener;
            }
        }
        return true;
    }

    void ReportSilentStep()
    {
        if (running is not { } step || Host.Clock.RealTime - step.Since < LongestInitialization)
            return;
        Log.Error($"{step.Name} - {step.Manager.Name} has not answered for {LongestInitialization} seconds", step.Manager);
        running = null;
    }

    static void LogStepError(string step, ManagerBase manager, Exception exception) =>
        Log.Error($"{step} - {manager.Name} {exception.GetType().Name}: {exception.Message}", manager);
}
