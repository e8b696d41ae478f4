/*
 * Names the home sizes as single bits, each double the one before, because NextLevel doubles the
 * value: HouseB (4) leads to HouseC (8).
 */
namespace Clipcaster.Game.House;

[Flags]
public enum HouseLevel
{
    HouseA = 2,
    HouseB = 4,
    HouseC = 8,
    HouseD = 16,
}
