using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Scenes;

/// <summary>A named node of the scene tree. What it is and does comes from its components.</summary>
public sealed partial class SceneObject : IDestroyable
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    SceneObject? parent;
    Scene scene;
    bool activeSelf = true;

    /// <summary>Makes an object in the active scene, or below <paramref name="parent"/>.</summary>
    public SceneObject(string name, SceneObject? parent = null)
    {
        Host = GameHost.Current;
        Id = Host.Scenes.NextId();
        Name = name;
        this.parent = parent;
        scene = parent?.scene ?? Host.Scenes.Active;
        (parent?.children ?? scene.roots).Add(this);
        ActiveInHierarchy = parent?.ActiveInHierarchy ?? true;
        StructureChanged();
    }

    public GameHost Host { get; }

    /// <summary>Never zero, never given twice in one run.</summary>
    public long Id { get; }

    /// <summary>From 0 to 1, far apart for objects made one after the other: for those who do the same, but not in step.</summary>
    public float OwnShare => (float)(Id * 0.618034 % 1);
    public string Name { get; set; }
    public string Tag { get; set; } = "";

    /// <summary>Name of the layer that cameras and rays select by.</summary>
    public string Layer { get; set; } = "Default";

    /// <summary>True from the moment somebody asks for its destruction, though it leaves only at the end of the frame.</summary>
    public bool IsDestroyed { get; private set; }
    public Scene Scene => scene;
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;
    public bool ActiveSelf => activeSelf;
    public bool ActiveInHierarchy { get; private set; }

    /// <summary>Names from the topmost object down to this one, for messages.</summary>
    public string Path => parent == null ? Name : $"{parent.Path}/{Name}";

    public SceneObject? Parent
    {
        get => parent;
        set => SetParent(value, keepWorldPose: true);
    }

    /// <summary>Position among the parent's children, or the scene's topmost objects.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            StructureChanged();
        }
    }

    /// <summary>Counts up whenever children come, go or move; lets layouts see that they must run again.</summary>
    public int Structure { get; private set; }

    List<SceneObject> Siblings => parent?.children ?? scene.roots;

    public void SetActive(bool active)
    {
        if (activeSelf == active)
            return;
        activeSelf = active;
        ApplyActivity();
        StructureChanged();
    }

    public void SetParent(SceneObject? value, bool keepWorldPose)
    {
        if (value == parent)
            return;
        var (position, rotation) = (Position, Rotation);
        Siblings.Remove(this);
        StructureChanged();
        parent = value;
        SetScene(value?.scene ?? scene);
        Siblings.Add(this);
        StructureChanged();
        MoveChanged();
        if (keepWorldPose)
            (Position, Rotation) = (position, rotation);
        ApplyActivity();
    }

    /// <summary>Takes a topmost object into another scene, such as the one that survives loads.</summary>
    public void MoveTo(Scene target)
    {
        SetParent(null, keepWorldPose: true);
        scene.roots.Remove(this);
        SetScene(target);
        target.roots.Add(this);
    }

    public T Add<T>()
        where T : Component, new() => (T)Add(new T());

    public Component Add(Component component)
    {
        component.Object = this;
        components.Add(component);
        Host.Scenes.Wake(component);
        return component;
    }

    /// <summary>The first component of this class on this object.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (var component in components)
            if (component is T match && !component.IsDestroyed)
                return match;
        return null;
    }

    public T GetOrAdd<T>()
        where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first component of this class on this object or its nearest ancestor that has one.</summary>
    public T? GetInParents<T>()
        where T : class
    {
        for (var item = this; item != null; item = item.parent)
            if (item.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>The first component of this class on this object or below, depth first.</summary>
    public T? GetInChildren<T>(bool includeInactive = false)
        where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
            if (child.GetInChildren<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>All components of this class on this object and below, depth first.</summary>
    public List<T> GetAllInChildren<T>(bool includeInactive = false, List<T>? into = null)
        where T : class
    {
        into ??= [];
        if (!IsDestroyed && (includeInactive || ActiveInHierarchy))
        {
            foreach (var component in components)
                if (component is T match && !component.IsDestroyed)
                    into.Add(match);
            foreach (var child in children)
                child.GetAllInChildren(includeInactive, into);
        }
        return into;
    }

    /// <summary>Whether it is this object or something below it.</summary>
    public bool IsWithin(SceneObject other)
    {
        var item = this;
        while (item != null && item != other)
            item = item.parent;
        return item != null;
    }

    /// <summary>A descendant by name or by path ("Panel/Title"), inactive ones included.</summary>
    public SceneObject? Find(string name)
    {
        int slash = name.IndexOf('/');
        foreach (var child in children)
            if (name.AsSpan(0, slash < 0 ? name.Length : slash).SequenceEqual(child.Name) && !child.IsDestroyed)
                return slash < 0 ? child : child.Find(name[(slash + 1)..]);
        if (slash >= 0)
            return null;
        foreach (var child in children)
            if (!child.IsDestroyed && child.Find(name) is { } found)
                return found;
        return null;
    }

    public void SetLayerOfAll(string layer)
    {
        Layer = layer;
        foreach (var child in children)
            child.SetLayerOfAll(layer);
    }

    /// <summary>Counts as absent from now on; callbacks run and the object leaves at the end of the frame.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        MarkDestroyed();
        StructureChanged();
        Host.Scenes.DestroyLater(this);
    }

    /// <summary>Runs the callbacks and takes the object out of the tree within this call.</summary>
    public void DestroyNow()
    {
        MarkDestroyed();
        TurnOffAll();
        EndAll();
        Siblings.Remove(this);
        StructureChanged();
    }

    public override string ToString() => Path;

    internal void Remove(Component component)
    {
        if (component.IsDestroyed)
            return;
        component.IsDestroyed = true;
        Host.Scenes.DestroyLater(component);
    }

    internal void RemoveNow(Component component)
    {
        if (!components.Remove(component))
            return;
        if (component.IsTurnedOn)
            component.TurnOff();
        if (component.IsAwake)
            component.End();
    }

    internal void Refresh(Component component)
    {
        bool on = component.Enabled && ActiveInHierarchy && !component.IsDestroyed;
        if (!component.IsAwake || on == component.IsTurnedOn)
            return;
        if (on)
            component.TurnOn();
        else
            component.TurnOff();
    }

    void MarkDestroyed()
    {
        IsDestroyed = true;
        foreach (var component in components)
            component.IsDestroyed = true;
        foreach (var child in children)
            child.MarkDestroyed();
    }

    void TurnOffAll()
    {
        using var parts = new Snapshot<Component>(components);
        foreach (var component in parts)
            if (component.IsTurnedOn)
                component.TurnOff();
        using var below = new Snapshot<SceneObject>(children);
        foreach (var child in below)
            child.TurnOffAll();
        ActiveInHierarchy = false;
    }

    void EndAll()
    {
        using var below = new Snapshot<SceneObject>(children);
        foreach (var child in below)
            child.EndAll();
        Host.Tasks.StopAll(this);
        using var parts = new Snapshot<Component>(components);
        foreach (var component in parts)
            if (component.IsAwake)
                component.End();
    }

    void SetScene(Scene value)
    {
        scene = value;
        foreach (var child in children)
            child.SetScene(value);
    }

    void ApplyActivity()
    {
        if (IsDestroyed)
            return;
        var switched = Host.Scenes.Switched;
        SpreadActivity(switched);
        if (switched.Count == 0)
            return;
        using var changed = new Snapshot<SceneObject>(switched);
        switched.Clear();
        if (ActiveInHierarchy)
        {
            using (Host.Scenes.Assemble())
                foreach (var item in changed)
                foreach (var component in item.components)
                    Host.Scenes.Wake(component);
            return;
        }
        foreach (var item in changed)
        {
            using var parts = new Snapshot<Component>(item.components);
            foreach (var component in parts)
                item.Refresh(component);
            Host.Tasks.StopAll(item);
        }
    }

    void SpreadActivity(List<SceneObject> changed)
    {
        bool active = activeSelf && (parent?.ActiveInHierarchy ?? true);
        if (active == ActiveInHierarchy)
            return;
        ActiveInHierarchy = active;
        changed.Add(this);
        foreach (var child in children)
            child.SpreadActivity(changed);
    }

    void StructureChanged()
    {
        Structure++;
        Host.Scenes.Changes++;
        if (parent != null)
            parent.Structure++;
    }
}
