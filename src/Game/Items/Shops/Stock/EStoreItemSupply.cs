/*
 * Flags for two kinds of supply, which one value can combine: Random with RelationShip is 3.
 */
namespace Clipcaster.Game.Items;

[Flags]
public enum EStoreItemSupply
{
    Random = 1,
    RelationShip = 2,
}
