using Clipcaster.Engine.Input;

namespace Clipcaster.Game.Input;

public sealed partial class InputManager
{
    readonly record struct Handler(InputAction Action, Action<InputContext> Callback);

    /// <summary>Handlers that hear together. Each alert lays a layer of its own over the others, and only the top one hears.</summary>
    sealed record Layer(object? Owner)
    {
        public List<Handler> Handlers { get; } = [];
    }

    readonly List<Layer> layers = [new(null)];
    readonly HashSet<InputAction> watched = new(64);
    Action<InputContext>? tell;
    long spentFrame = -1;

    /// <summary>Calls <paramref name="callback"/> when the action starts; for a button, when it is pressed. Twice counts once.</summary>
    public void RegisterInputAction(InputAction? action, Action<InputContext>? callback)
    {
        if (action == null || callback == null)
            return;
        if (watched.Add(action))
            action.Started += tell ??= Tell;
        int top = layers.Count - 1;
        while (layers[top].Owner is Component alert && callback.Target is Component asker && !asker.Object.IsWithin(alert.Object))
            top--;
        var handlers = layers[top].Handlers;
        if (!handlers.Contains(new(action, callback)))
            handlers.Add(new(action, callback));
    }

    public void RemoveInputAction(InputAction? action, Action<InputContext>? callback)
    {
        if (action != null && callback != null)
            foreach (var layer in layers)
                layer.Handlers.Remove(new(action, callback));
    }

    /// <summary>
    /// Silences every handler registered so far, until the same owner gives them back. Where the owner is a component,
    /// what components outside of it register meanwhile stays silent too.
    /// </summary>
    public void FreezeInputActions(object? owner = null)
    {
        if (LayerOf(owner) < 0)
            layers.Add(new Layer(owner));
    }

    public void UnfreezeInputActions(object? owner = null)
    {
        int index = LayerOf(owner);
        if (index < 0)
            return;
        var below = layers[index - 1].Handlers;
        below.AddRange([.. layers[index].Handlers.Except(below)]);
        layers.RemoveAt(index);
        SpendPress();
    }

    /// <summary>Ends the present press: no further handler hears it, through whichever action.</summary>
    public void SpendPress() => spentFrame = Host.Clock.Frame;

    int LayerOf(object? owner) => layers.FindIndex(1, layer => layer.Owner == owner);

    void Tell(InputContext context)
    {
        // A snapshot: handlers added or removed during the calls count from the next input on.
        using var present = new Snapshot<Handler>(layers[^1].Handlers);
        foreach (var (action, callback) in present)
            if (
                callback.Target is not Component { IsDestroyed: true }
                && action == context.Action
                && (action.Type != InputActionType.Button || action.PressedFrame > spentFrame)
            )
                Host.Guard(callback, context, callback.Target);
    }

    void ForgetHandlers()
    {
        foreach (var action in watched)
            action.Started -= Tell;
        watched.Clear();
        layers.Clear();
        layers.Add(new(null));
    }
}
