using System.Reflection;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Assets;

/// <summary>One call that content binds to an event: an operation of a component or asset, with an optional fixed argument.</summary>
public sealed record AuthoredCall(object Target, MethodInfo Operation, object? Argument, bool HasArgument)
{
    readonly object?[] arguments = Operation.GetParameters().Length == 0 ? [] : [Argument];

    internal void Invoke(object? payload)
    {
        if (!HasArgument && arguments.Length > 0)
            arguments[0] = payload;
        Operation.Invoke(Target, arguments);
    }
}

public abstract class AuthoredEventBase
{
    protected List<AuthoredCall> calls = [];

    /// <summary>The calls bound in content, in their order.</summary>
    public IReadOnlyList<AuthoredCall> Calls => calls;

    internal void Bind(AuthoredCall call) => calls.Add(call);

    internal object Copy(Func<object, object?>? replace)
    {
        var copy = (AuthoredEventBase)Activator.CreateInstance(GetType())!;
        copy.calls = [.. calls.Select(call => call with { Target = replace?.Invoke(call.Target) ?? call.Target })];
        return copy;
    }

    protected void InvokeAuthored(object? payload)
    {
        foreach (var call in calls)
        {
            if (call.Target is IDestroyable { IsDestroyed: true })
                continue;
            try
            {
                call.Invoke(payload);
            }
            catch (Exception exception)
            {
                Log.Exception((exception as TargetInvocationException)?.InnerException ?? exception, call.Target);
            }
        }
    }
}

/// <summary>
/// An event that content can bind to public operations (<c>onClick="Menu.NewGame"</c>) and code can listen to.
/// The bound calls run first.
/// </summary>
public class AuthoredEvent : AuthoredEventBase
{
    readonly List<Action> listeners = [];

    public void AddListener(Action listener) => listeners.Add(listener);

    public void RemoveListener(Action listener) => listeners.Remove(listener);

    /// <summary>Removes what code added; bound calls stay.</summary>
    public void RemoveAllListeners() => listeners.Clear();

    public void Invoke()
    {
        InvokeAuthored(null);
        using var present = new Snapshot<Action>(listeners);
        foreach (var listener in present)
            GameHost.Current.Guard(listener);
    }
}

/// <inheritdoc cref="AuthoredEvent"/>
public class AuthoredEvent<T> : AuthoredEventBase
{
    readonly List<Action<T>> listeners = [];

    public void AddListener(Action<T> listener) => listeners.Add(listener);

    public void RemoveListener(Action<T> listener) => listeners.Remove(listener);

    public void RemoveAllListeners() => listeners.Clear();

    public void Invoke(T payload)
    {
        InvokeAuthored(payload);
        using var present = new Snapshot<Action<T>>(listeners);
        foreach (var listener in present)
            GameHost.Current.Guard(listener, payload, null);
    }
}
