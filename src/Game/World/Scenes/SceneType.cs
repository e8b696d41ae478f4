/*
 * Identifies each place that can be loaded. A member's name is also part of its content path, as
 * in "Scenes/Home_Basic", so renaming one breaks that lookup.
 */
namespace Clipcaster.Game.World;

public enum SceneType
{
    None = 0,
    Any = 1,
    Home_Basic = 2,
    Street_CityCenter = 3,
    Shop_Lumen = 4,
    Shop_Arcadia = 5,
    Shop_Tomos = 6,
    Tomos_Archive = 7,
    Network_Depot = 8,
    Street_CityPort = 13,
    Shop_Brisa = 14,
    Bar_Ancla = 15,
    Street_Beach = 16,
    Street_CityHall = 21,
    CityHall_Office = 22,
    GameStart = 46,
    TramWelcomeScene = 47,
    Wedding_Garden = 51,
}
