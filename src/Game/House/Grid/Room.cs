/*
 * Names the rooms; RoomArea admits B, C and D by house level.
 */
namespace Clipcaster.Game.House;

public enum Room
{
    A = 0,
    B = 1,
    C = 2,
    D = 3,
}
