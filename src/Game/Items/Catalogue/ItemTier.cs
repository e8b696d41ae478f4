namespace Clipcaster.Game.Items;

[Flags]
public enum ItemTier
{
    Poor = 1,
    Common = 2,
    Special = 4,
    Epic = 8,
    Legendary = 16,
}
