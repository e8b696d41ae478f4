using Clipcaster.Game.FreeRoam;

namespace Clipcaster.Game.Items;

/// <summary>Marks the screens on which a price is what one pays, not what one gets.</summary>
public sealed class GameStateUIStore : GameStateUIGeneric;
