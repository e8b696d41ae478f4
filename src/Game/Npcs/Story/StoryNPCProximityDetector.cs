using System.Numerics;
using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Npcs;

/// <summary>Tells the game when the player comes near one of the town's people. It sits on their body, and sleeps with it.</summary>
public sealed class StoryNPCProximityDetector : Component
{
    [Authored]
    float radius = 4;

    bool isNear;

    protected override void EachFrame()
    {
        bool wasNear = isNear;
        isNear = PlayerManager.get.Player.OrNull() is { } player && Vector3.Distance(player.Position, Object.Position) < radius;
        if (isNear && !wasNear)
            NPCManager.get.RaiseOnEnterStoryNPCDetectionRadius(Object.GetInParents<StoryNPCController>()!.clipcasterID);
    }

    protected override void WhenDisabled() => isNear = false;
}
