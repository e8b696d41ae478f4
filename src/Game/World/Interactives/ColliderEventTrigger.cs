using Clipcaster.Engine.Physics;

namespace Clipcaster.Game.World;

/// <summary>Broadcasts when the player bumps into something solid, and when they let go of it.</summary>
public sealed class ColliderEventTrigger : Component
{
    const string KEY_PLAYER = "Player";

    [Authored]
    GameEvent? onEnterEvent;

    [Authored]
    GameEvent? onExitEvent;

    protected override void WhenTouched(Collider other) => Tell(other, onEnterEvent);

    protected override void WhenReleased(Collider other) => Tell(other, onExitEvent);

    static void Tell(Collider other, GameEvent? channel)
    {
        if (other.Object.Tag == KEY_PLAYER)
            channel?.Broadcast(null);
    }
}
