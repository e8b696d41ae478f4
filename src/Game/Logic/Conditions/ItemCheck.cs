namespace Clipcaster.Game.Logic;

public enum ItemCheck
{
    HasAmount = 0,
    CanAddAmount = 1,
}
