using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Assets;

/// <summary>Finds the class an element names, among all classes content may use.</summary>
public static class ContentTypes
{
    static readonly ConcurrentDictionary<Assembly, bool> assemblies = new();
    static Table? table;

    /// <summary>Makes the classes of this assembly known to content.</summary>
    public static void Add(Assembly assembly)
    {
        lock (assemblies)
            if (assemblies.TryAdd(assembly, true))
                table = null;
    }

    public static IEnumerable<string> Names => Known.Names.Where(name => Known.Find(name).Length > 0);

    /// <summary>The class of this name. Where two share it, the one that fits the place it is written in is meant.</summary>
    public static Type? Find(string name, Type? fitting = null)
    {
        foreach (var type in Known.Find(name))
            if (fitting == null || fitting.IsAssignableFrom(type))
                return type;
        return null;
    }

    public static IEnumerable<Type> All<T>() => Known.Names.SelectMany(Known.Find).Where(typeof(T).IsAssignableFrom);

    static Table Known
    {
        get
        {
            if (table is { } known)
                return known;
            // Whoever comes while another thread is at it had better wait.
            lock (assemblies)
            {
                assemblies.TryAdd(typeof(ContentTypes).Assembly, true);
                return table ??= new Table(assemblies.Keys);
            }
        }
    }

    /// <summary>Knows all classes by name from the start, and looks at one only when it is asked for: at thousands that takes long.</summary>
    sealed class Table
    {
        readonly Dictionary<string, List<(Module Module, int Token)>> named = [];
        readonly ConcurrentDictionary<string, Type[]> found = new();
        readonly Func<string, Type[]> look;

        public unsafe Table(IEnumerable<Assembly> assemblies)
        {
            look = Look;
            foreach (var assembly in assemblies)
            {
                if (!assembly.TryGetRawMetadata(out byte* start, out int length))
                    throw new NotSupportedException($"{assembly.GetName().Name} does not tell its classes.");
                var reader = new MetadataReader(start, length);
                foreach (var handle in reader.TypeDefinitions)
                {
                    var type = reader.GetTypeDefinition(handle);
                    // The first one has no base: it stands for the module itself.
                    if (type.BaseType.IsNil || (type.Attributes & (TypeAttributes.Abstract | TypeAttributes.Interface)) != 0)
                        continue;
                    string name = reader.GetString(type.Name);
                    if (!named.TryGetValue(name, out var others))
                        named[name] = others = new(1);
                    others.Add((assembly.ManifestModule, MetadataTokens.GetToken(handle)));
                }
            }
        }

        public IEnumerable<string> Names => named.Keys;

        public Type[] Find(string name) => found.GetOrAdd(name, look);

        Type[] Look(string name) =>
            named.TryGetValue(name, out var places)
                ? [.. places.Select(place => place.Module.ResolveType(place.Token)).Where(IsForContent).OrderByDescending(type => type.IsPublic)]
                : [];

        static bool IsForContent(Type type) =>
            type is { IsAbstract: false, IsGenericTypeDefinition: false, IsClass: true }
            && (
                type.IsSubclassOf(typeof(Component))
                || type.IsSubclassOf(typeof(DataAsset))
                || type.IsSubclassOf(typeof(Graphs.Node))
                || AuthoredFields.Of(type).Count > 0
            );
    }
}
