namespace Clipcaster.Game.Core;

/// <summary>Hears one channel while it is enabled and passes each delivery on to its response.</summary>
public sealed class GameEventListener : Component, IGameEventListener
{
    [Authored]
    GameEvent? _event;

    [Authored]
    GameEventResponse? _response;

    public GameEvent? Event => _event;

    public void OnBroadcast(GameEventData data) => _response?.Invoke(data);

    /// <summary>Binds a fresh component to a channel. A call that content already makes is not added twice.</summary>
    public void SetEvent(GameEvent? gameEvent, Action<GameEventData> callback)
    {
        _event = gameEvent;
        _response ??= new GameEventResponse();
        bool known = false;
        foreach (var call in _response.Calls)
        {
            if (call.Operation.Name != callback.Method.Name || !ReferenceEquals(call.Target, callback.Target))
                continue;
            known = true;
            Log.Warning($"Action {callback.Method.Name} already exists in event {_event?.Name ?? "null"}");
        }
        if (!known)
            _response.AddListener(callback);
        _event?.AddListener(this);
    }

    protected override void WhenEnabled() => _event?.AddListener(this);

    protected override void WhenDisabled() => _event?.RemoveListener(this);
}
