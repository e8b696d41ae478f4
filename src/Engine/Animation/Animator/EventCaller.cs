/*
 * Turns the name in a clip event into a call on the components of a scene object. Call looks up a
 * delegate for each pair of component class and name; Bind makes it by reflection on first use,
 * and the shared dictionary keeps it for later calls. Answers uses the same Find to check an event
 * beforehand, without binding or calling anything.
 */
using System.Collections.Concurrent;
using System.Reflection;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Animation;

/// <summary>Finds the operation an event of a clip or timeline names on the components of an object.</summary>
static class EventCaller
{
    /// <summary>
    /// Holds null too, for a class without a fitting operation, so that the reflection search is
    /// not repeated for it.
    /// </summary>
    static readonly ConcurrentDictionary<(Type, string), Action<object, ClipEvent>?> known = new();

    public static void Call(SceneObject item, ClipEvent call, DataAsset source)
    {
        bool found = false;
        var components = item.Components;
        // Count is read anew each round, because an operation may itself change the object's
        // components.
        for (int i = 0; i < components.Count; i++)
        {
            if (
                components[i].IsDestroyed || known.GetOrAdd((components[i].GetType(), call.Call), static key => Bind(key.Item1, key.Item2)) is not { } operation
            )
                continue;
            // Set before the call, so an operation that throws still counts as found and the
            // remaining components get their turn.
            found = true;
            try
            {
                operation(components[i], call);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, components[i]);
            }
        }
        // Logged once only: a body without that operation may play the clip all day.
        if (!found && !call.WasMissed)
        {
            call.WasMissed = true;
            Log.Warning($"{source.Name} calls '{call.Call}', which nothing on {item.Path} offers.", item);
        }
    }

    /// <summary>Whether a component of this class would hear the call, and get the argument that it needs.</summary>
    public static bool Answers(Type type, ClipEvent call) =>
        Find(type, call.Call)?.GetParameters() switch
        {
            [] => true,
            [{ ParameterType: var wanted }] => wanted == typeof(string) ? call.Text != null
            : wanted == typeof(float) || wanted == typeof(int) ? call.Number != null
            : wanted.IsAssignableTo(typeof(DataAsset)) && (call.Asset == null || wanted.IsInstanceOfType(call.Asset)),
            _ => false,
        };

    /// <summary>
    /// Overloads with two or more parameters are passed over; of the rest, the first that
    /// reflection lists is taken.
    /// </summary>
    static MethodInfo? Find(Type type, string name) =>
        type.GetMethods(BindingFlags.Instance | BindingFlags.Public).FirstOrDefault(method => method.Name == name && method.GetParameters().Length <= 1);

    static Action<object, ClipEvent>? Bind(Type type, string name)
    {
        if (Find(type, name) is not { } method)
            return null;
        var parameter = method.GetParameters().FirstOrDefault()?.ParameterType;
        // The parameter's type picks the generic method that builds the delegate; any other type
        // gives null, as if the operation did not exist.
        string maker =
            parameter == null ? nameof(Plain)
            : parameter == typeof(string) ? nameof(WithText)
            : parameter == typeof(float) ? nameof(WithNumber)
            : parameter == typeof(int) ? nameof(WithCount)
            : parameter.IsAssignableTo(typeof(DataAsset)) ? nameof(WithAsset)
            : "";
        if (maker == "")
            return null;
        Type[] arguments = maker == nameof(WithAsset) ? [type, parameter!] : [type];
        // The makers are looked up by name among non-public static methods, so making one public
        // would break this lookup.
        return (Action<object, ClipEvent>?)
            typeof(EventCaller).GetMethod(maker, BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(arguments).Invoke(null, [method]);
    }

    static Action<object, ClipEvent> Plain<T>(MethodInfo method)
    {
        // An Action cannot be bound to a method that returns something, so such a method goes
        // through Invoke and its result is dropped.
        var call = method.ReturnType == typeof(void) ? method.CreateDelegate<Action<T>>() : target => method.Invoke(target, null);
        return (target, _) => call((T)target);
    }

    static Action<object, ClipEvent> WithText<T>(MethodInfo method)
    {
        var call = method.CreateDelegate<Action<T, string>>();
        return (target, data) => call((T)target, data.Text ?? "");
    }

    static Action<object, ClipEvent> WithNumber<T>(MethodInfo method)
    {
        var call = method.CreateDelegate<Action<T, float>>();
        return (target, data) => call((T)target, data.Number ?? 0);
    }

    static Action<object, ClipEvent> WithCount<T>(MethodInfo method)
    {
        // The cast cuts off the fraction: 2.9 arrives as 2, and a missing number as 0.
        var call = method.CreateDelegate<Action<T, int>>();
        return (target, data) => call((T)target, (int)(data.Number ?? 0));
    }

    static Action<object, ClipEvent> WithAsset<T, TAsset>(MethodInfo method)
        where TAsset : DataAsset
    {
        var call = method.CreateDelegate<Action<T, TAsset?>>();
        // An asset of another class arrives as null, just like a missing one.
        return (target, data) => call((T)target, data.Asset as TAsset);
    }
}
