using System.Collections.Concurrent;
using System.Reflection;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Assets;

/// <summary>Finds the class an element names, among all classes content may use.</summary>
public static class ContentTypes
{
    static readonly ConcurrentDictionary<Assembly, bool> assemblies = new();
    static ILookup<string, Type>? names;

    /// <summary>Makes the classes of this assembly known to content.</summary>
    public static void Add(Assembly assembly)
    {
        lock (assemblies)
            if (assemblies.TryAdd(assembly, true))
                names = null;
    }

    public static IEnumerable<string> Names => All().Select(group => group.Key);

    /// <summary>The class of this name. Where two share it, the one that fits the place it is written in is meant.</summary>
    public static Type? Find(string name, Type? fitting = null) =>
        fitting == null ? All()[name].FirstOrDefault() : All()[name].FirstOrDefault(fitting.IsAssignableFrom);

    public static IEnumerable<Type> All<T>() => All().SelectMany(group => group).Where(typeof(T).IsAssignableFrom);

    static ILookup<string, Type> All()
    {
        if (names is { } known)
            return known;
        // Whoever comes while another thread is at it had better wait.
        lock (assemblies)
            return names ??= Sort();
    }

    static ILookup<string, Type> Sort()
    {
        assemblies.TryAdd(typeof(ContentTypes).Assembly, true);
        return assemblies
            .Keys.SelectMany(assembly => assembly.GetTypes())
            .Where(type =>
                type is { IsAbstract: false, IsGenericTypeDefinition: false, IsClass: true }
                && (
                    type.IsSubclassOf(typeof(Component))
                    || type.IsSubclassOf(typeof(DataAsset))
                    || type.IsSubclassOf(typeof(Graphs.Node))
                    || AuthoredFields.Of(type).Count > 0
                )
            )
            .OrderByDescending(type => type.IsPublic)
            .ToLookup(type => type.Name);
    }
}
