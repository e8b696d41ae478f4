using System.Numerics;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Assets;

/// <summary>An object with its components and children, ready to be made any number of times.</summary>
public sealed class Template
{
    readonly ObjectNode root;

    internal Template(string key, ObjectNode root)
    {
        Key = key;
        this.root = root;
    }

    public string Key { get; }
    public string Name => root.Name;

    public IEnumerable<string> ObjectNames => root.AllNames;

    internal ObjectNode Root => root;

    /// <summary>Makes the object; its components are created and enabled before this returns.</summary>
    public SceneObject Instantiate(SceneObject? parent = null, Vector3? position = null, Quaternion? rotation = null)
    {
        var later = new List<Action>();
        using (GameHost.Current.Scenes.Assemble())
        {
            var item = root.Build(parent, later);
            if (position is { } place)
                item.Position = place;
            if (rotation is { } turn)
                item.Rotation = turn;
            foreach (var action in later)
                action();
            return item;
        }
    }

    /// <summary>Makes the object and answers its first component of this class.</summary>
    public T? Instantiate<T>(SceneObject? parent = null)
        where T : class => Instantiate(parent).GetInChildren<T>(includeInactive: true);

    /// <summary>Whether the topmost object carries a component of this class, without making it.</summary>
    public bool Has<T>() => root.Components.Exists(component => component.Type.IsAssignableTo(typeof(T)));
}
