namespace Clipcaster.Game.FreeRoam;

public enum EPanel
{
    Gameplay = 0,
    Sounds = 1,
    Graphics = 2,
}
