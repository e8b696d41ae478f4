namespace Clipcaster.Game.Items;

public enum TreeTalentState
{
    Locked = 0,
    Reachable = 1,
    Buyable = 2,
    Unlocked = 3,
}
