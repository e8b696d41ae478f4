using System.Runtime.CompilerServices;

namespace Clipcaster.Game.Core;

/// <summary>
/// A channel on which parts of the game talk to each other. Listeners and payloads live on one run-time copy per name,
/// never on the authored asset, so every reference to a channel of that name reaches the same listeners.
/// </summary>
public abstract class GameEvent : DataAsset
{
    readonly List<IGameEventListener?> _listeners = [];
    readonly Queue<GameEventData> pendingGameEvents = new();
    GameEventData? current,
        empty;
    bool beingBroadcasted;

    /// <summary>The payload that the next broadcast without arguments delivers.</summary>
    public virtual GameEventData? data
    {
        get => current;
        set => current = value;
    }

    /// <summary>The class of payload this channel carries.</summary>
    public abstract Type? GetDataType();

    GameEvent RuntimeCopy => ScriptableObjectsPool.AddScriptableObjectToPool(this)!;

    public void AddListener(IGameEventListener listener)
    {
        var listeners = RuntimeCopy._listeners;
        if (!listeners.Contains(listener))
            listeners.Add(listener);
    }

    public void RemoveListener(IGameEventListener listener) => RuntimeCopy._listeners.Remove(listener);

    public void RemoveAllListeners() => RuntimeCopy._listeners.Clear();

    /// <summary>Delivers the payload to every listener; while a delivery of this channel runs, it waits for its turn.</summary>
    public void Broadcast(GameEventData? broadcastData)
    {
        var copy = RuntimeCopy;
        if (copy.beingBroadcasted)
        {
            copy.pendingGameEvents.Enqueue(broadcastData ?? new GameEventData());
            return;
        }
        copy.data = broadcastData;
        copy.Deliver();
    }

    /// <summary>Delivers the payload that <see cref="data"/> holds.</summary>
    public void Broadcast()
    {
        var copy = RuntimeCopy;
        if (ReferenceEquals(copy, this))
            Deliver();
        else
            copy.Broadcast(data);
    }

    void Deliver()
    {
        do
        {
            beingBroadcasted = true;
            // A snapshot: listeners added or removed during a broadcast count from the next one on.
            using var present = new Snapshot<IGameEventListener?>(_listeners);
            var snapshot = present.Items;
            for (int i = 0; i < snapshot.Length; i++)
            {
                var payload = data;
                if (payload == null)
                    data = payload = empty ??= new GameEventData();
                payload.SetEvent(this);
                try
                {
                    snapshot[i]!.OnBroadcast(payload);
                }
                catch (Exception exception)
                {
                    Log.Error($"GameEvent->Broadcast :: Listener[{i} of {snapshot.Length}] = {snapshot[i]!.GetObjectName() ?? "null"} :: {exception}");
                }
            }
            beingBroadcasted = false;
            if (!pendingGameEvents.TryDequeue(out var next))
                return;
            data = next;
        } while (true);
    }

    /// <summary>Channels of one name are one channel, whichever copy is held.</summary>
    public static bool operator ==(GameEvent? b1, GameEvent? b2) =>
        ReferenceEquals(b1, b2) || (b1 is not null && b2 is not null && string.Equals(b1.Name, b2.Name, StringComparison.Ordinal));

    public static bool operator !=(GameEvent? b1, GameEvent? b2) => !(b1 == b2);

    /// <summary>Sets and dictionaries tell the copies apart.</summary>
    public bool Equals(GameEvent? other) => ReferenceEquals(this, other);

    public override bool Equals(object? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => RuntimeHelpers.GetHashCode(this);
}

/// <summary>A channel that carries payloads of one class and ignores any other.</summary>
public abstract class GameEvent<TData> : GameEvent
    where TData : GameEventData, new()
{
    [Authored]
    TData payload = new();

    public override GameEventData? data
    {
        get => payload;
        set
        {
            if (value is TData fitting)
                payload = fitting;
        }
    }

    public override Type? GetDataType() => typeof(TData);
}
