namespace Clipcaster.Game.Items;

public enum UnlockType
{
    None = 0,
    Calendar = 1,
    Mission = 2,
    NotForSale = 3,
    Deprecated = 4,
    VexoTicketsUnlock = 5,
    GiftUnlock = 6,
    SkillsUnlock = 7,
}
