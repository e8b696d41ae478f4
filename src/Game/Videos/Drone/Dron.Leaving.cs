using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Videos;

/// <summary>A camera is not in its own picture: to film, the drone flies up and away, and afterwards it comes down again.</summary>
public sealed partial class Dron
{
    /// <summary>Metres above its usual height at which nobody sees it.</summary>
    const float OutOfSight = 2.6f;

    [Authored]
    float goUpDuration = 2.167f;

    [Authored]
    float goDownDuration = 2.5f;

    Tween? climbing;

    public DronState state { get; private set; }

    Vector3 Above => flyingPlace + new Vector3(0, OutOfSight, 0);

    public void MoveOutScreen()
    {
        if (state is DronState.GoingOut or DronState.OutScreen || itsBreaking || !droneInstance.Exists())
            return;
        state = DronState.GoingOut;
        agent.SetDestination(Object.Position);
        Move(Flying);
        Climb(
            Above,
            goUpDuration,
            Ease.OutSine,
            () =>
            {
                state = DronState.OutScreen;
                cosmetic.SetActive(false);
            }
        );
    }

    /// <summary>Brings the drone back into sight. Returns the seconds that it takes; 0 if it wasn't away.</summary>
    public float MoveInScreen()
    {
        if (state is DronState.Active or DronState.GoingIn)
            return 0;
        cosmetic.SetActive(true);
        // A drone that was still on its way out is simply active again.
        state = state == DronState.GoingOut ? DronState.Active : DronState.GoingIn;
        climbing?.Kill();
        if (state == DronState.Active)
            return goDownDuration;
        // It comes down beside the player, unless it is docked or detached.
        if (!nest.Exists() && !IsDetached && PlayerManager.get.PlayerGO is { } player)
            agent.Warp(PlaceBeside(player.Position));
        Climb(flyingPlace, goDownDuration, Ease.OutCubic, () => state = DronState.Active);
        return goDownDuration;
    }

    void Climb(Vector3 place, float seconds, Ease ease, Action then)
    {
        climbing?.Kill();
        climbing = cosmetic.MoveLocallyTo(place, seconds).Eased(ease).WhenDone(then);
    }
}
