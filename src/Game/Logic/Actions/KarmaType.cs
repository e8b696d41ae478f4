namespace Clipcaster.Game.Logic;

public enum KarmaType
{
    Selfless = 0,
    Greedy = 1,
}
