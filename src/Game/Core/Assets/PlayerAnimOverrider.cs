/*
 * Hands the player manager the authored controller that fits the sex in the current game data.
 * Without a player manager, nothing happens.
 */
using Clipcaster.Engine.Animation;
using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Core;

/// <summary>Lets the player move in another way, until <see cref="PlayerManager.RestoreAnimator"/>.</summary>
public sealed class PlayerAnimOverrider
{
    [Authored]
    AnimatorController? overrideAnimFemale;

    [Authored]
    AnimatorController? overrideAnimMale;

    /// <summary>
    /// Any other sex passes null on to SetOverrideAnimator.
    /// </summary>
    public void Override() =>
        PlayerManager
            .get.OrNull()
            ?.SetOverrideAnimator(
                DataManager.get.clipcaster.sex switch
                {
                    ESex.Male => overrideAnimMale,
                    ESex.Female => overrideAnimFemale,
                    _ => null,
                }
            );
}
