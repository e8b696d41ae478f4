/*
 * Names the places; SceneManager appends the name to "Scenes/", so renaming one changes its key.
 */
namespace Clipcaster.Game.World;

public enum SceneType
{
    None = 0,
    Any = 1,
    Home_Basic = 2,
    Street_CityCenter = 3,
    Street_CityPort = 13,
    Street_CityHall = 21,
    GameStart = 46,
    TramWelcomeScene = 47,
    Wedding_Garden = 51,
}
