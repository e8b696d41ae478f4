/*
 * Tells which layer of the home a HouseEditorGrid holds.
 */
namespace Clipcaster.Game.House;

public enum HouseLayer
{
    Botom = 0,
    Middle = 1,
    Top = 2,
    Walls = 3,
}
