using System.Reflection;
using Clipcaster.Engine.Physics;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Tasks;

namespace Clipcaster.Engine.Scenes;

/// <summary>
/// A piece of behaviour on a scene object. Of a whole scene or template all components are created first, then all
/// enabled; each is started before its first frame. Callbacks that throw are logged, and the frame goes on.
/// </summary>
public abstract class Component : IDestroyable
{
    internal readonly record struct Callbacks(bool Update, bool LateUpdate);

    static readonly System.Collections.Concurrent.ConcurrentDictionary<Type, Callbacks> overridden = new();

    bool enabled = true;
    List<(Action Action, FrameTask Task)>? delayed;

    /// <summary>The object this sits on. Set before anything else runs.</summary>
    public SceneObject Object { get; internal set; } = null!;

    public string Name => Object.Name;
    public GameHost Host => Object.Host;
    public bool IsDestroyed { get; internal set; }
    public bool IsActive => IsAwake && IsTurnedOn;

    /// <summary>Whether this component may run while its object is active.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            Object.Refresh(this);
        }
    }

    internal bool IsAwake { get; set; }
    internal bool IsTurnedOn { get; set; }
    internal bool IsStarted { get; set; }

    /// <summary>Whether its frames are played.</summary>
    internal bool IsListed { get; set; }
    internal Callbacks Overridden { get; private set; }

    /// <summary>Once, before anything of the same scene or template is enabled.</summary>
    protected virtual void WhenCreated() { }

    protected virtual void WhenEnabled() { }

    /// <summary>Once, before the first frame in which the component runs.</summary>
    protected virtual void WhenStarted() { }

    protected virtual void EachFrame() { }

    /// <summary>After all updates, tasks and animations of the frame.</summary>
    protected virtual void EachFrameLate() { }

    protected virtual void WhenDisabled() { }

    protected virtual void WhenDestroyed() { }

    protected virtual void WhenTriggerEntered(Collider other) { }

    protected virtual void WhenTriggerLeft(Collider other) { }

    /// <summary>A body and something solid begin to touch.</summary>
    protected virtual void WhenTouched(Collider other) { }

    protected virtual void WhenReleased(Collider other) { }

    protected virtual void WhenFocusChanged(bool focused) { }

    /// <summary>The program is about to end.</summary>
    protected virtual void WhenQuitting() { }

    public T? Get<T>()
        where T : class => Object.Get<T>();

    /// <summary>
    /// Runs the steps at once up to their first wait, and on from there. The task ends when this object is
    /// deactivated or destroyed, not when only the component is disabled.
    /// </summary>
    public FrameTask Run(IEnumerator<Wait?> steps) => Host.Tasks.Start(steps, this);

    public void StopTasks() => Host.Tasks.StopAll(this);

    /// <summary>Calls <paramref name="action"/> after so many game seconds, even if the object is inactive by then, unless it is destroyed.</summary>
    public void CallLater(float seconds, Action action)
    {
        delayed ??= [];
        delayed.RemoveAll(static call => call.Task.IsFinished);
        delayed.Add((action, Host.Tasks.Start(Later())));

        IEnumerator<Wait?> Later()
        {
            yield return Wait.Seconds(seconds);
            if (this.Exists())
                Host.Guard(action, this);
        }
    }

    /// <summary>Forgets the delayed calls of this action, or all of them.</summary>
    public void CancelCalls(Action? action = null)
    {
        if (delayed == null)
            return;
        foreach (var call in delayed)
            if (action == null || call.Action == action)
                call.Task.Stop();
    }

    /// <summary>Removes this component alone at the end of the frame; from now on it counts as absent.</summary>
    public void Destroy() => Object.Remove(this);

    public override string ToString() => $"{GetType().Name} of {Object?.Path}";

    internal void Create()
    {
        Overridden = overridden.GetOrAdd(GetType(), FindOverridden);
        IsAwake = true;
        Call(static self => self.WhenCreated());
    }

    internal void TurnOn()
    {
        IsTurnedOn = true;
        Call(static self => self.WhenEnabled());
        if (IsTurnedOn)
            Host.Scenes.Register(this);
    }

    internal void TurnOff()
    {
        IsTurnedOn = false;
        Host.Scenes.Unregister(this);
        Call(static self => self.WhenDisabled());
    }

    internal void Start()
    {
        IsStarted = true;
        Call(static self => self.WhenStarted());
    }

    internal void End()
    {
        IsAwake = false;
        CancelCalls();
        StopTasks();
        Call(static self => self.WhenDestroyed());
    }

    internal void RunUpdate()
    {
        try
        {
            EachFrame();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, this);
        }
    }

    internal void RunLateUpdate()
    {
        try
        {
            EachFrameLate();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, this);
        }
    }

    internal void TellContact(Collider other, bool trigger, bool entered)
    {
        try
        {
            if (trigger && entered)
                WhenTriggerEntered(other);
            else if (trigger)
                WhenTriggerLeft(other);
            else if (entered)
                WhenTouched(other);
            else
                WhenReleased(other);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, this);
        }
    }

    internal void FocusChanged(bool focused) => Host.Guard(() => WhenFocusChanged(focused), this);

    internal void Quitting() => Call(static self => self.WhenQuitting());

    void Call(Action<Component> callback) => Host.Guard(callback, this, this);

    static Callbacks FindOverridden(Type type)
    {
        const BindingFlags Any = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public;
        bool Has(string name) => type.GetMethod(name, Any, [])!.DeclaringType != typeof(Component);
        return new(Has(nameof(EachFrame)), Has(nameof(EachFrameLate)));
    }
}
