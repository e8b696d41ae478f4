/*
 * Finds by reflection which members of a class carry the authored mark, and uses that list to
 * read, write and copy objects. The list is built on the first request for a class and then kept
 * in a shared concurrent dictionary. Copying goes through the list and hands each value to a
 * recursive step, which decides whether to share it, replace it or copy it in depth. An optional
 * callback can swap references on the way, and is passed down through the whole recursion.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Assets;

/// <summary>One authored field or property of a class.</summary>
public sealed class AuthoredField(MemberInfo member)
{
    /// <summary>
    /// Null until first asked, since the nullability lookup goes through reflection; the answer is
    /// then kept.
    /// </summary>
    bool? isRequired;

    public string Name => member.Name;
    public Type Type => member is FieldInfo info ? info.FieldType : ((PropertyInfo)member).PropertyType;

    /// <summary>Whether its class counts on a value: the type is one that is not marked as nullable.</summary>
    public bool IsRequired => isRequired ??= !Type.IsValueType && Nullability.ReadState == NullabilityState.NotNull;

    /// <summary>Whether a number below 0 makes no sense here.</summary>
    public bool IsNotNegative { get; } = member.IsDefined(typeof(NotNegativeAttribute));

    NullabilityInfo Nullability =>
        member is FieldInfo info ? new NullabilityInfoContext().Create(info) : new NullabilityInfoContext().Create((PropertyInfo)member);

    public object? Get(object owner) => member is FieldInfo field ? field.GetValue(owner) : ((PropertyInfo)member).GetValue(owner);

    public void Set(object owner, object? value)
    {
        if (member is FieldInfo field)
            field.SetValue(owner, value);
        else
            ((PropertyInfo)member).SetValue(owner, value);
    }
}

/// <summary>What content may set on a class, found once per class.</summary>
public static class AuthoredFields
{
    static readonly ConcurrentDictionary<Type, Dictionary<string, AuthoredField>> known = new();

    public static IReadOnlyDictionary<string, AuthoredField> Of(Type type) => known.GetOrAdd(type, Find);

    /// <summary>A new object of the same class with the authored values of this one; records and lists are copied, assets shared.</summary>
    public static object? Copy(object? value, Func<object, object?>? replace = null)
    {
        if (value == null)
            return null;
        var type = value.GetType();
        // Runs the parameterless constructor, even a private one, so members without the mark keep
        // what it gives them.
        var copy = Activator.CreateInstance(type, nonPublic: true)!;
        CopyInto(value, copy, replace);
        return copy;
    }

    /// <summary>
    /// The members come from the class of the source, so the target must be of that class or
    /// derived from it.
    /// </summary>
    public static void CopyInto(object from, object to, Func<object, object?>? replace = null)
    {
        foreach (var field in Of(from.GetType()).Values)
            field.Set(to, CopyValue(field.Get(from), replace));
    }

    internal static object? CopyValue(object? value, Func<object, object?>? replace)
    {
        if (value == null || value is string || value.GetType().IsValueType)
            return value;
        // Asked before the shared kinds below, so that even a reference to a component or scene
        // object can be redirected. Null from the callback means to go on as usual.
        if (replace?.Invoke(value) is { } other)
            return other;
        if (value is DataAsset or Template or Component or SceneObject or Delegate or Type)
            return value;
        if (value is AuthoredEventBase calls)
            return calls.Copy(replace);
        if (value is Array array)
        {
            // The clone is shallow and still holds the old elements, so each is then replaced by
            // its own copy.
            var copy = (Array)array.Clone();
            for (int i = 0; i < copy.Length; i++)
                copy.SetValue(CopyValue(array.GetValue(i), replace), i);
            return copy;
        }
        if (value is IDictionary map && value.GetType().IsGenericType)
        {
            var copy = (IDictionary)Activator.CreateInstance(value.GetType())!;
            foreach (DictionaryEntry entry in map)
                copy.Add(entry.Key, CopyValue(entry.Value, replace));
            return copy;
        }
        if (value is IList list && value.GetType().IsGenericType)
        {
            var copy = (IList)Activator.CreateInstance(value.GetType())!;
            foreach (var item in list)
                copy.Add(CopyValue(item, replace));
            return copy;
        }
        // An object whose class has no authored members is shared, as there would be nothing to
        // carry over.
        return Of(value.GetType()).Count > 0 ? Copy(value, replace) : value;
    }

    static Dictionary<string, AuthoredField> Find(Type type)
    {
        // Reflection on a derived class leaves out private members of its bases, so each level is
        // searched for its own.
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var fields = new Dictionary<string, AuthoredField>(StringComparer.OrdinalIgnoreCase);
        for (var level = type; level != null && level != typeof(object); level = level.BaseType)
            foreach (var member in level.GetMembers(Own))
                if (member is FieldInfo or PropertyInfo && member.IsDefined(typeof(AuthoredAttribute)))
                    fields.TryAdd(member.Name, new AuthoredField(member));
        return fields;
    }
}
