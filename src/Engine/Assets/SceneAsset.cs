using System.Numerics;

namespace Clipcaster.Engine.Assets;

/// <summary>The objects of one scene, as its file describes them.</summary>
public sealed class SceneAsset
{
    readonly List<ObjectNode> roots;

    internal SceneAsset(string name, List<ObjectNode> roots)
    {
        Name = name;
        this.roots = roots;
    }

    public string Name { get; }

    /// <summary>The objects that carry a component of this class, and where they stand, without loading the scene.</summary>
    public List<(string Name, Vector3 Position)> Locate<T>()
    {
        var found = new List<(string, Vector3)>();
        foreach (var root in roots)
            root.Locate(typeof(T), Matrix4x4.Identity, found);
        return found;
    }

    internal void Check() => roots.ForEach(root => root.Check());

    internal void Build()
    {
        var later = new List<Action>();
        foreach (var root in roots)
            root.Build(null, later);
        foreach (var action in later)
            action();
    }
}
