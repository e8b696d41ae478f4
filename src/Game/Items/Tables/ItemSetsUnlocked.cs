using Clipcaster.Game.Data;

namespace Clipcaster.Game.Items.Tables;

/// <summary>An item set the player has unlocked.</summary>
public sealed class ItemSetsUnlocked : DAOData<string>;
