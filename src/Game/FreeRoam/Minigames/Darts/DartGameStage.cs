namespace Clipcaster.Game.FreeRoam;

public enum DartGameStage
{
    WaitingShoot = 0,
    WaitingForce = 1,
    Flying = 2,
    ShowResults = 3,
}
