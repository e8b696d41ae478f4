using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Scenes;

/// <summary>All scenes of a running game: loads them, and runs the callbacks of their components in order.</summary>
public sealed class SceneStage
{
    readonly GameHost host;
    readonly List<Scene> loaded = [];
    readonly List<Component?> updating = [];
    readonly List<Component?> lateUpdating = [];
    readonly List<Component> unstarted = [];
    List<Component> asleep = [];
    readonly List<SceneObject> leaving = [];
    readonly List<Component> leavingComponents = [];
    readonly List<SceneLoad> loads = [];
    int assembling;
    long lastId;

    internal SceneStage(GameHost host)
    {
        this.host = host;
        Persistent = new Scene("Persistent");
        Active = new Scene("Empty");
        loaded.Add(Active);
    }

    /// <summary>New objects go here.</summary>
    public Scene Active { get; set; }

    /// <summary>Objects moved here survive scene loads.</summary>
    public Scene Persistent { get; }

    /// <summary>
    /// Until the result is disposed of, new components only take their places; then all are created, and after that
    /// all are enabled.
    /// </summary>
    public Assembly Assemble()
    {
        assembling++;
        return new Assembly(this);
    }

    /// <summary>
    /// Replaces everything but persistent objects at the end of this frame: the old scene is destroyed with all its
    /// callbacks, the new one is made, <paramref name="done"/> is called, and its components start with the next frame.
    /// </summary>
    public SceneLoad Load(string name, Action<Scene>? done = null) => Request(new SceneLoad(name, additive: false, done));

    public SceneLoad LoadAdditive(string name, Action<Scene>? done = null) => Request(new SceneLoad(name, additive: true, done));

    /// <summary>Destroys a scene and its objects at once.</summary>
    public void Unload(Scene scene)
    {
        foreach (var root in scene.roots.ToArray())
            root.DestroyNow();
        scene.roots.Clear();
        scene.IsLoaded = false;
        loaded.Remove(scene);
        if (Active == scene)
            Active = loaded.LastOrDefault() ?? Persistent;
    }

    /// <summary>The first component of this class in the loaded scenes.</summary>
    public T? Find<T>(bool includeInactive = false)
        where T : class
    {
        foreach (var root in AllRoots())
            if (root.GetInChildren<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    public List<T> FindAll<T>(bool includeInactive = false)
        where T : class
    {
        var found = new List<T>();
        foreach (var root in AllRoots())
            root.GetAllInChildren(includeInactive, found);
        return found;
    }

    /// <summary>The first active object of this name.</summary>
    public SceneObject? FindObject(string name) => FindObject(item => item.Name == name);

    public SceneObject? FindObject(Predicate<SceneObject> condition)
    {
        foreach (var root in AllRoots())
            if (Search(root, condition) is { } found)
                return found;
        return null;
    }

    /// <summary>Tells every active component that the window gained or lost the player's attention.</summary>
    public void TellFocus(bool focused)
    {
        host.Device.Focused = focused;
        foreach (var component in FindAll<Component>())
            component.FocusChanged(focused);
    }

    public void TellQuitting()
    {
        foreach (var component in FindAll<Component>())
            component.Quitting();
    }

    /// <summary>Counts up whenever any object comes, goes or moves.</summary>
    internal int Changes { get; set; }

    /// <summary>Lets objects be made in a scene that nobody sees. None of their components wakes.</summary>
    internal void Rehearse(Action build)
    {
        var (scene, waiting) = (Active, asleep);
        (Active, asleep) = (new Scene("Rehearsal"), []);
        assembling++;
        host.Guard(build);
        assembling--;
        (Active, asleep) = (scene, waiting);
    }

    /// <summary>For an object to note, without a list of its own, what its switch has just turned on or off.</summary>
    internal List<SceneObject> Switched { get; } = new(256);

    internal long NextId() => ++lastId;

    internal void Wake(Component component)
    {
        if (!component.Object.ActiveInHierarchy || component.IsDestroyed)
            return;
        asleep.Add(component);
        if (assembling == 0)
            WakeAll();
    }

    internal void Register(Component component)
    {
        // A component may switch itself off and on again while it is being enabled.
        if (component.IsListed)
            return;
        component.IsListed = true;
        if (!component.IsStarted)
            unstarted.Add(component);
        if (component.Overridden.Update)
            updating.Add(component);
        if (component.Overridden.LateUpdate)
            lateUpdating.Add(component);
    }

    internal void Unregister(Component component)
    {
        component.IsListed = false;
        // Only marked as empty here: removing it during the loop would skip or repeat a component.
        if (component.Overridden.Update && updating.IndexOf(component) is >= 0 and var index)
            updating[index] = null;
        if (component.Overridden.LateUpdate && lateUpdating.IndexOf(component) is >= 0 and var late)
            lateUpdating[late] = null;
    }

    internal void DestroyLater(SceneObject item) => leaving.Add(item);

    internal void DestroyLater(Component component) => leavingComponents.Add(component);

    internal void Update()
    {
        StartNewcomers();
        Walk(updating, static component => component.RunUpdate());
    }

    internal void LateUpdate()
    {
        // What tasks and updates made this frame starts before its first late step.
        StartNewcomers();
        Walk(lateUpdating, static component => component.RunLateUpdate());
    }

    internal void EndFrame()
    {
        RemoveLeaving();
        // Of several scenes that would take the place of everything, only the last is made.
        int last = loads.FindLastIndex(load => !load.Additive);
        for (int i = 0; i < loads.Count; i++)
            if (i < last)
                loads[i].Fail();
            else
                Finish(loads[i]);
        loads.Clear();
    }

    internal void Clear()
    {
        foreach (var scene in loaded.ToArray())
            Unload(scene);
        Unload(Persistent);
        RemoveLeaving();
    }

    SceneLoad Request(SceneLoad load)
    {
        loads.Add(load);
        return load;
    }

    void Finish(SceneLoad load)
    {
        var template = host.Assets.Load<SceneAsset>(load.Name);
        if (template == null)
        {
            Log.Error($"There is no scene {load.Name}.");
            load.Fail();
            return;
        }
        if (!load.Additive)
        {
            foreach (var old in loaded.ToArray())
                Unload(old);
            RemoveLeaving();
        }
        var scene = new Scene(template.Name);
        loaded.Add(scene);
        var before = Active;
        Active = scene;
        using (Assemble())
            host.Guard(template.Build, template.Name);
        if (load.Additive)
            Active = before;
        load.Complete(scene);
    }

    void StartNewcomers()
    {
        // Starting one may enable others, which then start in the same frame.
        for (int i = 0; i < unstarted.Count; i++)
            if (unstarted[i] is { IsStarted: false, IsTurnedOn: true, IsDestroyed: false })
                unstarted[i].Start();
        unstarted.Clear();
    }

    static void Walk(List<Component?> components, Action<Component> call)
    {
        int count = components.Count;
        bool gaps = false;
        for (int i = 0; i < count; i++)
        {
            if (components[i] is { } component)
            {
                if (!component.IsDestroyed && component.IsStarted)
                    call(component);
            }
            else
                gaps = true;
        }
        if (gaps)
            components.RemoveAll(static component => component == null);
    }

    void RemoveLeaving()
    {
        for (int i = 0; i < leavingComponents.Count; i++)
            leavingComponents[i].Object.RemoveNow(leavingComponents[i]);
        leavingComponents.Clear();
        for (int i = 0; i < leaving.Count; i++)
            if (leaving[i].Scene.IsLoaded)
                leaving[i].DestroyNow();
        leaving.Clear();
    }

    void WakeAll()
    {
        // Components added by a callback are woken within it, as a separate batch.
        using var batch = new Snapshot<Component>(asleep);
        asleep.Clear();
        // Skips components that an earlier callback has deactivated; they wake when first activated.
        foreach (var component in batch)
            if (!component.IsAwake && !component.IsDestroyed && component.Object.ActiveInHierarchy)
                component.Create();
        foreach (var component in batch)
            component.Object.Refresh(component);
    }

    IEnumerable<SceneObject> AllRoots()
    {
        foreach (var scene in loaded.Append(Persistent).ToArray())
        foreach (var root in scene.roots.ToArray())
            yield return root;
    }

    static SceneObject? Search(SceneObject item, Predicate<SceneObject> condition)
    {
        if (!item.ActiveInHierarchy || item.IsDestroyed)
            return null;
        if (condition(item))
            return item;
        var children = item.Children;
        for (int i = 0; i < children.Count; i++)
            if (Search(children[i], condition) is { } found)
                return found;
        return null;
    }

    /// <summary>See <see cref="Assemble"/>.</summary>
    public readonly struct Assembly(SceneStage stage) : IDisposable
    {
        public void Dispose()
        {
            if (--stage.assembling == 0)
                stage.WakeAll();
        }
    }
}
