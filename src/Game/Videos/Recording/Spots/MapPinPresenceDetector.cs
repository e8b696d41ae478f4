using System.Numerics;
using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Videos;

/// <summary>Tells a spot when the player comes near and goes away again.</summary>
public sealed class MapPinPresenceDetector : Component
{
    /// <summary>The distance at which the spot notices the player, in metres.</summary>
    [Authored]
    float radius = 4;

    [Authored]
    AuthoredEvent onPlayerEnter = new();

    [Authored]
    AuthoredEvent onPlayerExit = new();

    bool isNear;

    protected override void EachFrame()
    {
        bool wasNear = isNear;
        isNear =
            GameStateManager.get.OrNull() is { IsInIdleState: true }
            && PlayerManager.get.PlayerGO is { } player
            && Vector3.Distance(player.Position, Object.Position) < radius;
        if (isNear != wasNear)
            (isNear ? onPlayerEnter : onPlayerExit).Invoke();
    }
}
