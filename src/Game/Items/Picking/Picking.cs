using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;

namespace Clipcaster.Game.Items;

/// <summary>The player bending for something.</summary>
static class Picking
{
    /// <summary>Turns to an item and picks it up, with tied hands meanwhile.</summary>
    /// <param name="item">A loaded item; a copy of it vanishes in the player's hand.</param>
    public static void PickUp(this CharacterBase player, Item item, SceneObject from, EItemPlace place)
    {
        GameStateManager.get.LockInputIfIdle(hasToLock: true, LockInputPriority.High);
        player.Object.LookAt(from.Position with { Y = player.Object.Position.Y });
        player.PickItem(item, place, () => (GameStateManager.get.currentState as GameStateIdleBase)?.ResetLockInput());
        if (player.itemsPicker is { AnchorItem: { } copy })
            copy.Position = from.Position + item.GetCenterOffset();
    }
}
