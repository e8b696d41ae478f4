using Clipcaster.Game.Characters;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Sits beside a camera that stands where the player does: while it is on, neither they nor the drone are in the way.</summary>
public sealed class FirstPersonView : Component
{
    protected override void WhenEnabled()
    {
        PlayerManager.get.CharacterBase!.VanishOrShow(isHide: true, immediately: false);
        DataManager.get.drone.GetDrone().OrNull()?.MoveOutScreen();
    }

    protected override void WhenDisabled() => PlayerManager.get.OrNull()?.CharacterBase.OrNull()?.VanishOrShow(isHide: false, immediately: false);
}
