namespace Clipcaster.Game.Items;

/// <summary>An item set the player has unlocked.</summary>
public sealed class ItemSetsUnlocked : DAOData<string>;
