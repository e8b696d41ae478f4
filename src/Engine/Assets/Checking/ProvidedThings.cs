/*
 * Gathers the values held by marked fields and properties, either from one object's instance
 * members or from the static members of a whole assembly. Both ways read each marked member by
 * reflection and then flatten the result, so a caller meets single things, never a list, a map or
 * null. The members are read only while the caller enumerates, so a second enumeration reads them
 * again.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using Clipcaster.Engine.Graphs;

namespace Clipcaster.Engine.Assets;

/// <summary>Reads the members that carry <see cref="ProvidesAttribute"/>.</summary>
public static class ProvidedThings
{
    /// <summary>
    /// DeclaredOnly goes with the walk in FindMarked: each level gives just what it declares
    /// itself, so an inherited member is not listed again by every derived class.
    /// </summary>
    const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    static readonly ConcurrentDictionary<Type, MemberInfo[]> marked = new();

    /// <summary>What an authored object provides.</summary>
    public static IEnumerable<object> Of(object owner) => marked.GetOrAdd(owner.GetType(), FindMarked).SelectMany(member => Within(ValueOf(member, owner)));

    /// <summary>What the code of an assembly provides.</summary>
    public static IEnumerable<object> Of(Assembly code) =>
        code.GetTypes()
            .Where(type => !type.ContainsGenericParameters)
            .SelectMany(type => type.GetMembers(Own | BindingFlags.Static))
            .Where(member => member.IsDefined(typeof(ProvidesAttribute)))
            .SelectMany(member => Within(ValueOf(member, null)));

    static MemberInfo[] FindMarked(Type type)
    {
        var members = new List<MemberInfo>();
        // Reflection on a derived type leaves out the private members of its base classes, so each
        // level is asked in turn.
        for (var level = type; level != null; level = level.BaseType)
            members.AddRange(level.GetMembers(Own | BindingFlags.Instance).Where(member => member.IsDefined(typeof(ProvidesAttribute))));
        return [.. members];
    }

    /// <summary>
    /// The cast holds because the attribute may stand only on fields and properties. A static
    /// member is read with a null owner.
    /// </summary>
    static object? ValueOf(MemberInfo member, object? owner) => member is FieldInfo field ? field.GetValue(owner) : ((PropertyInfo)member).GetValue(owner);

    /// <summary>The things themselves, whether they are listed, written into an input or linked to it.</summary>
    static IEnumerable<object> Within(object? value) =>
        value switch
        {
            null => [],
            string text => [text],
            InPort port => port.IsConnected ? [] : Within(port.Read()),
            IDictionary map => Within(map.Values),
            IEnumerable several => several.Cast<object?>().SelectMany(Within),
            _ => [value],
        };
}
