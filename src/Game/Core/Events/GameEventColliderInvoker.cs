using Clipcaster.Engine.Physics;

namespace Clipcaster.Game.Core;

/// <summary>Broadcasts a channel when a body enters or leaves its trigger volume.</summary>
public sealed class GameEventColliderInvoker : Component
{
    [Authored]
    GameEvent? eventToInvokeOnEnter;

    [Authored]
    GameEvent? eventToInvokeOnExit;

    /// <summary>Goes along when the channel carries a number.</summary>
    [Authored]
    int value;

    protected override void WhenTriggerEntered(Collider other) => Raise(eventToInvokeOnEnter);

    protected override void WhenTriggerLeft(Collider other) => Raise(eventToInvokeOnExit);

    void Raise(GameEvent? channel)
    {
        if (channel is IntEvent)
            channel.data = new IntEventData(value);
        channel?.Broadcast();
    }
}
