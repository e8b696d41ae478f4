using Clipcaster.Engine.Input;

namespace Clipcaster.Game.Input;

public sealed partial class InputManager
{
    /// <summary>Handlers of one action, by the moment they hear.</summary>
    sealed class InputCallbacks
    {
        public readonly List<Action<InputContext>> StartedActions = [];
        public readonly List<Action<InputContext>> PerformedActions = [];
    }

    /// <summary>Handlers that one alert has silenced.</summary>
    sealed record FrozenLayer(object? Owner, Dictionary<InputAction, InputCallbacks> Callbacks);

    Dictionary<InputAction, InputCallbacks> _callbacks = [];
    readonly List<FrozenLayer> frozen = [];

    /// <summary>Calls <paramref name="callback"/> when the action starts; for a button, when it is pressed. Twice counts once.</summary>
    public void RegisterInputAction(InputAction? action, Action<InputContext>? callback, bool swapActionChecking = false)
    {
        if (action == null || callback == null || Of(action).StartedActions.Contains(callback))
            return;
        Of(action).StartedActions.Add(callback);
        action.Started += callback;
    }

    public void RegisterInputActionPerformed(InputAction? action, Action<InputContext>? callback)
    {
        if (action == null || callback == null || Of(action).PerformedActions.Contains(callback))
            return;
        Of(action).PerformedActions.Add(callback);
        action.Performed += callback;
    }

    public void RemoveInputAction(InputAction? action, Action<InputContext>? callback, bool swapActionChecking = false)
    {
        if (action == null || callback == null)
            return;
        if (_callbacks.TryGetValue(action, out var known) && known.StartedActions.Remove(callback))
            action.Started -= callback;
        foreach (var layer in frozen)
            layer.Callbacks.GetValueOrDefault(action)?.StartedActions.Remove(callback);
    }

    public void RemoveInputActionPerformed(InputAction? action, Action<InputContext>? callback)
    {
        if (action == null || callback == null)
            return;
        if (_callbacks.TryGetValue(action, out var known) && known.PerformedActions.Remove(callback))
            action.Performed -= callback;
        foreach (var layer in frozen)
            layer.Callbacks.GetValueOrDefault(action)?.PerformedActions.Remove(callback);
    }

    /// <summary>Silences every handler registered so far, until the same owner gives them back.</summary>
    public void FreezeInputActions(object? owner = null)
    {
        if (frozen.Exists(layer => layer.Owner == owner))
            return;
        foreach (var (action, callbacks) in _callbacks)
        {
            callbacks.StartedActions.ForEach(callback => action.Started -= callback);
            callbacks.PerformedActions.ForEach(callback => action.Performed -= callback);
        }
        frozen.Add(new FrozenLayer(owner, _callbacks));
        _callbacks = [];
    }

    public void UnfreezeInputActions(object? owner = null)
    {
        int index = frozen.FindIndex(layer => layer.Owner == owner);
        if (index < 0)
            return;
        var callbacks = frozen[index].Callbacks;
        frozen.RemoveAt(index);
        foreach (var (action, known) in callbacks)
        {
            // Under a later alert they stay silent until that one ends.
            var above = index < frozen.Count ? frozen[index].Callbacks : null;
            if (above == null)
            {
                known.StartedActions.ForEach(callback => RegisterInputAction(action, callback));
                known.PerformedActions.ForEach(callback => RegisterInputActionPerformed(action, callback));
                continue;
            }
            if (!above.TryGetValue(action, out var into))
                above[action] = into = new InputCallbacks();
            into.StartedActions.AddRange(known.StartedActions.Except(into.StartedActions));
            into.PerformedActions.AddRange(known.PerformedActions.Except(into.PerformedActions));
        }
    }

    InputCallbacks Of(InputAction action)
    {
        if (!_callbacks.TryGetValue(action, out var callbacks))
            _callbacks[action] = callbacks = new InputCallbacks();
        return callbacks;
    }

    void ForgetHandlers()
    {
        foreach (var (action, callbacks) in _callbacks)
        {
            callbacks.StartedActions.ForEach(callback => action.Started -= callback);
            callbacks.PerformedActions.ForEach(callback => action.Performed -= callback);
        }
        _callbacks.Clear();
        frozen.Clear();
    }
}
