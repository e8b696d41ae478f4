using System.Numerics;
using System.Reflection;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Assets;

/// <summary>Makes one value. References to other objects of the template are resolved once all objects exist.</summary>
delegate object? ValueSource(SceneObject? owner);

/// <param name="Refused">Told why the value cannot be had or is not taken, which shows only now; the rest goes on.</param>
sealed record FieldNode(AuthoredField Field, ValueSource Value, bool NeedsObjects, Action<string> Refused)
{
    public void Apply(object target, SceneObject? owner)
    {
        try
        {
            Field.Set(target, Value(owner));
        }
        catch (Exception exception)
        {
            Refused($"{Field.Name} cannot be this: {(exception as TargetInvocationException)?.InnerException?.Message ?? exception.Message}");
        }
    }
}

sealed class ComponentNode(Type type)
{
    public Type Type { get; } = type;
    public List<FieldNode> Fields { get; init; } = [];

    /// <summary>Where it was last written, for the content check.</summary>
    public (string File, int Line) Place { get; set; }

    public ComponentNode Clone() => new(Type) { Fields = [.. Fields], Place = Place };
}

/// <summary>A data asset, read once and made for each game.</summary>
sealed class AssetNode(Type type, string name)
{
    public Type Type { get; } = type;
    public string Name { get; } = name;
    public List<FieldNode> Fields { get; set; } = [];

    /// <summary>What follows the fields, such as the script of a graph.</summary>
    public Action<object>? Completed { get; set; }

    /// <summary>The asset that the content check has made from this. Only the check may use it, since each game makes its own.</summary>
    public object? Checked { get; set; }

    public void Fill(object made)
    {
        foreach (var field in Fields)
            field.Apply(made, null);
        Completed?.Invoke(made);
    }
}

/// <summary>One object of a template, read once and built as often as needed.</summary>
sealed class ObjectNode
{
    public string Name { get; set; } = "Object";
    public string? Tag { get; set; }
    public string? Layer { get; set; }
    public bool Active { get; set; } = true;
    public Vector3 Position { get; set; }
    public Quaternion Rotation { get; set; } = Quaternion.Identity;
    public Vector3 Scale { get; set; } = Vector3.One;
    public List<ComponentNode> Components { get; init; } = [];
    public List<ObjectNode> Children { get; init; } = [];

    /// <summary>Its own and those of all below it.</summary>
    public IEnumerable<string> AllNames => Children.SelectMany(child => child.AllNames).Prepend(Name);

    public ObjectNode Clone() =>
        new()
        {
            Name = Name,
            Tag = Tag,
            Layer = Layer,
            Active = Active,
            Position = Position,
            Rotation = Rotation,
            Scale = Scale,
            Components = [.. Components.Select(component => component.Clone())],
            Children = [.. Children.Select(child => child.Clone())],
        };

    /// <summary>The nearest descendant of this name, leaving out some with all below them.</summary>
    public ObjectNode? Find(string name, IReadOnlySet<ObjectNode> except)
    {
        var candidates = Children.Where(child => !except.Contains(child));
        return candidates.FirstOrDefault(child => child.Name == name)
            ?? candidates.Select(child => child.Find(name, except)).FirstOrDefault(found => found != null);
    }

    /// <summary>Adds this object and those below it that carry a component of this class, each with where it would stand.</summary>
    public void Locate(Type type, Matrix4x4 parent, List<(string Name, Vector3 Position)> found)
    {
        var world = Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(Rotation) * Matrix4x4.CreateTranslation(Position) * parent;
        if (Components.Exists(component => component.Type.IsAssignableTo(type)))
            found.Add((Name, world.Translation));
        foreach (var child in Children)
            child.Locate(type, world, found);
    }

    public SceneObject Build(SceneObject? parent, List<Action> later)
    {
        var item = new SceneObject(Name, parent) { Tag = Tag ?? "", Layer = Layer ?? parent?.Layer ?? "Default" };
        if (!Active)
            item.SetActive(false);
        item.LocalPosition = Position;
        item.LocalRotation = Rotation;
        item.LocalScale = Scale;
        foreach (var node in Components)
        {
            if (Make(node.Type, item) is not { } component)
                continue;
            foreach (var field in node.Fields)
                if (field.NeedsObjects)
                    later.Add(() => field.Apply(component, item));
                else
                    field.Apply(component, item);
            item.Add(component);
            item.Host.Assets.Audit?.Note(component, null, node.Place.File, node.Place.Line);
        }
        foreach (var child in Children)
            child.Build(item, later);
        return item;
    }

    static Component? Make(Type type, SceneObject item)
    {
        try
        {
            var component = (Component)Activator.CreateInstance(type, nonPublic: true)!;
            component.Object = item;
            return component;
        }
        catch (TargetInvocationException exception)
        {
            Log.Exception(exception.InnerException!, item);
            return null;
        }
    }
}
