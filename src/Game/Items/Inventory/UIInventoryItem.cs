namespace Clipcaster.Game.Items;

/// <summary>An entry of an inventory on the screen.</summary>
/// <remarks>Not built yet: it answers as in a new game.</remarks>
public class UIInventoryItem : Component;
