/*
 * Turns text that names objects, components and operations into values that can be made only when
 * an owner object exists. Calls checks the form of the text while the file is read and returns a
 * function; when that runs, Bind finds the receivers and chooses a method by reflection.
 * FindObject does the search by name for calls and for plain references alike, and FindComponent
 * builds on it. A name that cannot be followed is told to the store or the audit, not added to the
 * compiler's own list, since it shows only after reading.
 */
using System.Reflection;
using System.Xml;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Assets;

/// <summary>References to objects and calls of their operations, which are followed when all objects of a template stand.</summary>
sealed partial class ContentCompiler
{
    /// <summary>"Menu.NewGame; Panel.Show(slots); @SomeAsset.Raise": object or asset, public operation, fixed argument.</summary>
    (ValueSource, bool)? Calls(IXmlLineInfo place, string text, Type type)
    {
        var calls = new List<(string Target, string Operation, string? Argument)>();
        // The split comes before any look at brackets, so a fixed argument cannot contain a
        // semicolon.
        foreach (string call in text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            // The bracket is cut off first, so that a dot within the argument is not taken for the
            // one before the operation. "Panel.Show(slots)" has its bracket at 10 and its dot at
            // 5, which gives "Panel", "Show" and "slots".
            int open = call.IndexOf('(');
            string path = open < 0 ? call : call[..open];
            int dot = path.LastIndexOf('.');
            if (dot <= 0 || (open >= 0 && !call.EndsWith(')')))
            {
                Error(place, $"'{call}' is no call. Write Object.Operation or Object.Operation(argument).");
                return null;
            }
            calls.Add((path[..dot], path[(dot + 1)..], open < 0 ? null : call[(open + 1)..^1]));
        }
        // Every run makes a new event, bound to the objects around its own owner. A call that
        // cannot be bound is left out and the others stay. The true marks the value as one that
        // needs objects.
        return (
            owner =>
            {
                var made = (AuthoredEventBase)Activator.CreateInstance(type)!;
                foreach (var (target, operation, argument) in calls)
                    if (Bind(owner, target, operation, argument, type, place) is { } bound)
                        made.Bind(bound);
                return made;
            },
            true
        );
    }

    AuthoredCall? Bind(SceneObject? owner, string target, string operation, string? argument, Type eventType, IXmlLineInfo place)
    {
        if (Receivers(owner, target, place) is not { } candidates)
            return null;
        // The first candidate that has the operation takes the call. As the object itself comes
        // last, an operation of a component wins over one of the same name on the object.
        foreach (object candidate in candidates)
        {
            // Without an argument a parameterless overload is preferred, with one an overload that
            // takes a parameter; the other kind serves if the preferred one is lacking. Overloads
            // with equally many parameters are not told apart by type.
            var method = candidate
                .GetType()
                .GetMethods(BindingFlags.Public | BindingFlags.Instance)
                .Where(method => method.Name == operation && method.GetParameters().Length <= 1)
                .OrderByDescending(method => method.GetParameters().Length == (argument == null ? 0 : 1))
                .FirstOrDefault();
            if (method == null)
                continue;
            // With no fixed argument, the parameter has to be filled by what the event tells, so
            // that type must fit. An event that tells an int, for example, cannot call an
            // operation that takes a string.
            if (
                argument == null
                && method.GetParameters() is [var wanted]
                && eventType.GenericTypeArguments is [var told]
                && !wanted.ParameterType.IsAssignableFrom(told)
            )
            {
                Report(place, $"'{target}.{operation}' takes {wanted.ParameterType.Name}, but this event tells {told.Name}.");
                return null;
            }
            if (argument == null || method.GetParameters().Length == 0)
                return new AuthoredCall(candidate, method, null, false);
            // The argument is read as the parameter's type and made with the same owner, so it may
            // itself be the name of an object or component near that owner.
            var value = FromText(place, argument, method.GetParameters()[0].ParameterType);
            return value is { } found ? new AuthoredCall(candidate, method, found.Item1(owner), true) : null;
        }
        var operations = candidates.SelectMany(candidate => candidate.GetType().GetMethods()).Select(method => method.Name);
        ReportLack(place, $"'{target}' has no operation '{operation}'.{ContentError.Suggest(operation, operations)}");
        return null;
    }

    /// <summary>The asset that "@Name" means, or the components of the object of this name and then that object.</summary>
    IReadOnlyList<object>? Receivers(SceneObject? owner, string target, IXmlLineInfo place)
    {
        if (!target.StartsWith('@'))
            return FindObject(owner, target, place) is { } item ? [.. item.Components, item] : null;
        if (Store.Load<DataAsset>(target[1..]) is { } found)
            return [found];
        Report(place, Store.WhyMissing(target[1..], typeof(DataAsset)));
        return null;
    }

    Component? FindComponent(SceneObject? owner, string name, Type type, IXmlLineInfo place)
    {
        // FindObject has already told of an unknown name, so nothing is added here.
        if (FindObject(owner, name, place) is not { } item)
            return null;
        var component = item.Components.FirstOrDefault(type.IsInstanceOfType);
        if (component == null)
            ReportLack(place, $"'{name}' has no {type.Name}.");
        return component;
    }

    /// <summary>The nearest object of this name: the owner, something below it, then the same for each one above.</summary>
    SceneObject? FindObject(SceneObject? owner, string name, IXmlLineInfo place)
    {
        Store.Audit?.NoteFollowed(place);
        if (name == "this")
            return owner;
        for (var item = owner; item != null; item = item.Parent)
            if (item.Name == name || item.Find(name) != null)
                return item.Name == name ? item : item.Find(name);
        // Reached only when neither the owner nor anything above it leads to the name. A root of
        // this name wins over a deeper object, even one below an earlier root. Without an owner
        // there is no scene to search, and the name counts as lacking.
        var root =
            owner?.Scene.Roots.FirstOrDefault(root => root.Name == name)
            ?? owner?.Scene.Roots.Select(root => root.Find(name)).FirstOrDefault(found => found != null);
        if (root == null)
            ReportLack(place, $"There is no object '{name}' here.{ContentError.Suggest(name, NamesAround(owner))}");
        return root;
    }

    static IEnumerable<string> NamesAround(SceneObject? owner) => owner?.Scene.Roots.SelectMany(NamesFrom) ?? [];

    static IEnumerable<string> NamesFrom(SceneObject item) => item.Children.SelectMany(NamesFrom).Prepend(item.Name);

    /// <summary>The check leaves what an included template lacks to those that include it.</summary>
    void ReportLack(IXmlLineInfo place, string message)
    {
        if (Store.Audit is { IsWithinFragment: true } audit)
            audit.NoteLack(place, new ContentError(file, place.LineNumber, message));
        else
            Report(place, message);
    }

    /// <summary>A slip that shows only when the objects stand.</summary>
    void Report(IXmlLineInfo place, string message) => Store.Report(new ContentError(file, place.LineNumber, message));
}
