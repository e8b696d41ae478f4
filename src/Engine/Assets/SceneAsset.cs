/*
 * Keeps the object trees of a scene and builds each of them without a parent when asked.
 */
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

    public IEnumerable<string> ObjectNames => roots.SelectMany(root => root.AllNames);

    internal void Build()
    {
        var later = new List<Action>();
        foreach (var root in roots)
            root.Build(null, later);
        // Runs only after all roots are built, so a postponed action can reach objects of later
        // roots.
        foreach (var action in later)
            action();
    }
}
