using System.Reflection;

namespace Clipcaster.Game.Tests.Ui;

/// <summary>Finds what would still be called though it has left the game, whoever keeps it: channels, events, keys or buttons.</summary>
static class Listeners
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>The methods of destroyed things that something in the game still holds.</summary>
    public static IEnumerable<string> OfDestroyed(GameHost game)
    {
        var fields = new Dictionary<Type, FieldInfo[]>();
        var seen = new HashSet<object>(ReferenceEqualityComparer.Instance);
        var open = new Stack<object?>([game]);
        while (open.TryPop(out var thing))
        {
            // What only a dead thing keeps goes with it.
            if (thing is null or Type or FrameTask { IsFinished: true } || IsGone(thing) || (!thing.GetType().IsValueType && !seen.Add(thing)))
                continue;
            if (thing is Delegate calls)
                foreach (var call in calls.GetInvocationList())
                    if (IsGone(call.Target))
                        yield return $"{call.Method.DeclaringType}.{call.Method.Name}";
                    else
                        open.Push(call.Target);
            else if (thing is Array things && !things.GetType().GetElementType()!.IsPrimitive)
                foreach (object? item in things)
                    if (thing is IGameEventListener?[] && IsGone(item))
                        yield return $"{item!.GetType()}.{nameof(IGameEventListener.OnBroadcast)}";
                    else
                        open.Push(item);
            else
                foreach (var field in FieldsOf(thing.GetType()))
                    open.Push(field.GetValue(thing));
        }

        // What a lambda has captured counts as its own.
        bool IsGone(object? thing) =>
            thing is IDestroyable { IsDestroyed: true }
            || (thing?.GetType() is { IsNested: true, Name: ['<', ..] } lambda && Array.Exists(FieldsOf(lambda), field => IsGone(field.GetValue(thing))));

        FieldInfo[] FieldsOf(Type type) => fields.TryGetValue(type, out var found) ? found : fields[type] = [.. Find(type)];

        static IEnumerable<FieldInfo> Find(Type? type) =>
            type?.Namespace?.Split('.') is ["Clipcaster", ..] or ["System"] or ["System", "Collections", ..]
                ? type.GetFields(Own)
                    .Where(field => !field.FieldType.IsPrimitive && !field.FieldType.IsPointer && field.FieldType != typeof(string))
                    .Concat(Find(type.BaseType))
                : [];
    }
}
