/*
 * Keys the rows of the map spot table, where CustomConditionOpen looks up a counter's opening
 * hours.
 */
namespace Clipcaster.Game.World;

public enum EMapSpot
{
    None = 0,
    home_center = 1,
    home_port = 2,
    home_hall = 3,
    center_scooter_n = 14,
    center_scooter_s = 15,
    port_scooter_n = 27,
    port_scooter_s = 28,
    hall_scooter_n = 29,
    hall_scooter_s = 30,
    town_center = 44,
    town_port = 45,
    town_hall = 46,
}
