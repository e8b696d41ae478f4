/*
 * Picks a controller by the player's sex and hands it to PlayerManager.SetOverrideAnimator, which
 * ignores null, so an empty field or any other sex leaves the present controller in place.
 */
using Clipcaster.Engine.Animation;

namespace Clipcaster.Game.Characters;

/// <summary>Lets the player move in another way, until <see cref="PlayerManager.RestoreAnimator"/>.</summary>
public sealed class PlayerAnimOverrider
{
    [Authored]
    AnimatorController? overrideAnimFemale;

    [Authored]
    AnimatorController? overrideAnimMale;

    public void Override() =>
        PlayerManager.get.SetOverrideAnimator(
            DataManager.get.clipcaster.sex switch
            {
                ESex.Male => overrideAnimMale,
                ESex.Female => overrideAnimFemale,
                _ => null,
            }
        );
}
