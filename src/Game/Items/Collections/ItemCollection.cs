/*
 * Numbers the item collections; None means no collection, and CollectionsInventoryDAO.Unlock
 * stores nothing for it.
 */
namespace Clipcaster.Game.Items;

public enum ItemCollection
{
    None = 0,
    Tropical = 1,
    Gothic = 2,
    Antique = 3,
    Zen = 4,
    Oriental = 5,
    VintageLove = 6,
    Farm = 7,
    Basic = 8,
    Chic = 9,
    Gamer = 10,
    Luxury = 11,
    Scifi = 12,
}
