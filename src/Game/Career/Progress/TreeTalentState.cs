namespace Clipcaster.Game.Career;

public enum TreeTalentState
{
    Locked = 0,
    Reachable = 1,
    Buyable = 2,
    Unlocked = 3,
}
