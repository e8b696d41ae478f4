using Clipcaster.Game.Items;
using Clipcaster.Game.World;

namespace Clipcaster.Game.House;

/// <summary>A place at home where a housemate can rest.</summary>
/// <param name="idInv">The inventory row of the furniture.</param>
public readonly record struct PositionAnchorHome(int idInv, PositionAnchor posAnchor, FurnitureItemType type);
