namespace Clipcaster.Engine.Scenes;

/// <summary>A loaded scene: its name and its topmost objects.</summary>
public sealed class Scene(string name)
{
    internal readonly List<SceneObject> roots = [];

    public string Name { get; } = name;
    public bool IsLoaded { get; internal set; } = true;
    public IReadOnlyList<SceneObject> Roots => roots;
}
