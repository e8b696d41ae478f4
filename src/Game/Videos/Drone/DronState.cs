/*
 * Tracks the drone's way out of sight and back again.
 */
namespace Clipcaster.Game.Videos;

public enum DronState
{
    Active = 0,
    GoingOut = 1,
    GoingIn = 2,
    OutScreen = 3,
}
