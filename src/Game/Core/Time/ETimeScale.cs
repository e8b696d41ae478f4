namespace Clipcaster.Game.Core;

public enum ETimeScale
{
    X0 = 0,
    X1 = 1,
    X2 = 2,
    X5 = 5,
    X10 = 10,
    X20 = 20,
    X50 = 50,
}
